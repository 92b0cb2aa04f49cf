import { reactive } from 'vue'

/** The loading masks that are up, oldest first. They block touches and the back key. */
export const masks = reactive<{ title: string }[]>([])
