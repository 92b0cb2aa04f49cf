import { offersOf, participations, scoreOf } from './offers'
import type { Merchant, Supplier } from './shops'

/** Merchants as lists and favourites show them. */
export const merchantRow = (merchant: Merchant) => {
  const { id, name, images, price, trade, tags, address, select_type } = merchant
  const joined = participations.rows.filter(({ line, shop }) => line === 'merchants' && shop.id === id).length
  return {
    id,
    name,
    images,
    price,
    address,
    select_type,
    p_number: scoreOf(merchant),
    can_number: ((id * 37) % 90) + joined,
    industry: trade,
    tag_m: tags.join(' '),
    activity_list: offersOf('merchants', merchant).map(({ id, name, x_price, y_price }) => ({ id, h_name: name, x_price, y_price })),
  }
}

export const supplierRow = ({ id, name, images, trade, promise, mobile, select_type }: Supplier) => ({
  id,
  images,
  mobile,
  select_type,
  title: name,
  type: trade,
  activity: promise,
})
