import type { EndpointFor } from '@/api/endpoints'

export interface SecurityDeposit {
  id?: number | string
  title?: string | null
  security_deposit_balance?: string
  frozen_security_deposit_balance?: string
}

/** The records that carry a security deposit, by the kind that the opening screen names: where the balance is found, and the kind that is topped up. */
export const depositRecords: Record<string, { balance: EndpointFor<SecurityDeposit | null>; top_up: number | string }> = {
  1: { balance: 'api/jzs/myCleanDetail', top_up: '1' },
  2: { balance: 'api/jzs/myMovehouseDetail', top_up: '2' },
  3: { balance: 'api/jzs/lock_auth', top_up: '3' },
  4: { balance: 'api/az/myInstallDetail', top_up: '4' },
  5: { balance: 'api/jz/cleanInfoDetail', top_up: 1 },
  6: { balance: 'api/jz/moveHouseDetail', top_up: 2 },
  8: { balance: 'api/az/installDetail', top_up: 4 },
}
