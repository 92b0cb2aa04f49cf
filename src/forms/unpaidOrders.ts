/**
 * Keeps the order for each package of views until it is paid. After a cancelled or failed payment the
 * same order is paid again, instead of a second one being created.
 */
export function unpaidOrders<Order>(create: (packageId: number | string) => Promise<Order>) {
  const orders = new Map<number | string, Order>()

  return {
    async orderFor(packageId: number | string): Promise<Order> {
      if (!orders.has(packageId)) orders.set(packageId, await create(packageId))
      return orders.get(packageId)!
    },
    /** Call after a payment: the next purchase creates a new order. */
    settled: () => orders.clear(),
  }
}
