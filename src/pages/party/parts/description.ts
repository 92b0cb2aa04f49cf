import type { EndpointFor, OptionsEndpoint } from '@/api/endpoints'

/** A field of the query, and the list of the names that it may hold. */
interface Named {
  key: string
  url: OptionsEndpoint
}

/** The differences between the two directories of merchants. */
export interface DirectoryDescription {
  title: string
  banner: EndpointFor<{ images: string[] | null }[] | null>
  search: { key: string; hint: string; pause?: number }
  /** The column beside the list. */
  trades: Named
  /** The groups of the filter panel. */
  groups: (Named & { label: string })[]
  /** Turns a region's path into the query's `city`. */
  city: (path: string) => string
  /** Returns the telephone of the staff who enter merchants. */
  staff: () => Promise<unknown>
}
