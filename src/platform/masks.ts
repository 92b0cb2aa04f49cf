import { shallowReactive } from 'vue'

export interface Mask {
  title: string
  /** The screen that is loading. Its mask goes with it, and lets the back key through; that of a save does neither. */
  screen?: { shown: boolean }
}

/** The masks that are up, oldest first. They block touches. */
export const masks = shallowReactive<Mask[]>([])
