const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** Returns the validation error of a resident identity card's number; its last character is the checksum. */
export function idCardError(number: string): string | undefined {
  if (number.length !== 18) return '身份证号位数不正确，应为18位'
  if (!/^\d{17}[\dX]$/.test(number)) return '身份证号格式不正确'
  const sum = weights.reduce((total, weight, at) => total + weight * Number(number[at]), 0)
  return '10X98765432'[sum % 11] === number[17] ? undefined : '身份证号校验码不正确'
}
