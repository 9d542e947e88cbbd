/** The largest amount or count that the server keeps. */
export const MOST = 99_999_999

/** For fields that want more than nothing: `check: isPositive('请输入正确的金额!')`. */
export const isPositive = (message: string) => (amount: string | number) =>
  !/^(?!0\.00)(?!0$)([1-9]\d*|0)(\.\d{2})?$/.test(String(amount)) && message

/**
 * Whole yuan, or with a point and up to two digits after it. The server keeps a loan's amount as the text that was typed:
 * a field that rounds or bounds it would let a wrong one pass as another.
 */
export const isLoanAmount = (text: string) => /^([1-9]\d*|(0|[1-9]\d*)\.\d{0,2})$/.test(text)

/** 0 or more, without leading zeros, with at most two decimals. */
export const isPlainAmount = (amount: unknown) => /^(0|[1-9]\d*)(\.\d{0,2})?$/.test(String(amount))

/** For fields that take such an amount: `check: isPlain('请输入正确的金额!')`. */
export const isPlain = (message: string) => (amount: unknown) => !isPlainAmount(amount) && message

/** Whether all figures are there to reckon with. An empty text is: it counts as 0. */
export const areThere = (...amounts: unknown[]) => amounts.every(amount => amount !== undefined && amount !== null)

/** For fields that count pieces or copies: `check: isCount`. */
export const isCount = (count: string | number) => !/^0*[1-9]\d*$/.test(String(count)) && '请输入正整数!'
