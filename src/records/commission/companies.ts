import type { CardContent } from '@/components/RecordCard.vue'

/** A company as the pickers of the lines give it. */
export interface CompanyRow {
  id: number
  name: string
  company_images: string
  region: string
  main_road_name?: string
}

declare module '@/platform/events' {
  interface AppEvents {
    /** A company was picked. */
    entrust: CompanyRow
    /** A housekeeping company was picked. */
    companylist: { id: number; image: string; title: string; phone: string; low_price: string }
  }
}

export const companyCard = ({ name, company_images, region, main_road_name = '' }: CompanyRow, regionLabel = ''): CardContent => ({
  picture: company_images || null,
  title: name,
  lines: [regionLabel + region.replaceAll('/', '') + main_road_name],
})
