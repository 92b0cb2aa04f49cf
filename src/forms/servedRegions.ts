import { beCurrent } from '@/api/client'
import { byName } from '@/components/options'
import { listOf } from '@/utils/text'

/** The flat list of regions from which the older forms choose. */
export const servedRegions = async () => byName(listOf(await beCurrent('api/jz/regionList')).map(({ region }) => region))
