/** One number, or a range with or without a unit behind each number. Behind all that, digits stand only after a slash. */
const onePrice = /^(\D*)(\d[\d.,]*(?:\s*[-~～—至]\s*\d[\d.,]*|[千万元kKwW]\s*[-~～—至]\s*\d[\d.,]*[千万元kKwW]?)?)(\D*(?:\/.*)?)$/

/**
 * The words before a price's number, the number, and its unit. A text that isn't one price, such as 面议 or 满1000减100,
 * comes whole in place of the number. Only a number is shown large, and only if it isn't too long for that.
 */
export function priceParts(price: string): { before: string; number: string; unit: string; large: boolean } {
  const [match, before = '', number = price, unit = ''] = onePrice.exec(price) ?? []
  return { before, number, unit, large: match !== undefined && number.replace(/\s/g, '').length <= 11 }
}
