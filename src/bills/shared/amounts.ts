/** For fields that want more than nothing: `check: isPositive('请输入正确的金额!')`. */
export const isPositive = (message: string) => (amount: string | number) =>
  !/^(?!0\.00)(?!0$)([1-9]\d*|0)(\.\d{2})?$/.test(String(amount)) && message

/** Whole yuan, or with a point and up to two digits after it. */
export const isLoanAmount = (text: string) => /^([1-9]\d*|(0|[1-9]\d*)\.\d{0,2})$/.test(text)
