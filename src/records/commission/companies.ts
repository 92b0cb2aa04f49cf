export interface CompanyRow {
  id: number
  name: string | null
  company_images: string | null
  region: string | null
  main_road_name?: string | null
}

declare module '@/platform/events' {
  interface AppEvents {
    /** An installation or matchmaking company was picked. */
    entrust: CompanyRow
    /** A housekeeping company was picked. */
    companylist: { id: number } & Record<'image' | 'title' | 'phone' | 'low_price', string | null>
  }
}
