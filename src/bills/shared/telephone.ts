const MOBILE = /^1\d{10}$/
/** Area code and extension may be left out. */
const LANDLINE = /^(0\d{2,3}-?|\(0\d{2,3}\))?[1-9]\d{4,7}(-\d{1,8})?$/

const WRONG = '请输入正确的联系方式!'

/** A mobile or landline number, or "/" for none unless `slash` is off: `check: isTelephone()`. */
export const isTelephone =
  (message = WRONG, { slash = true } = {}) =>
  (text: string) =>
    !(MOBILE.test(text) || LANDLINE.test(text) || (slash && text === '/')) && message

/** A mobile number alone, and one of the ranges in use: 13 to 19. */
export const isMobile =
  (message = WRONG) =>
  (text: string) =>
    !/^1[3-9]\d{9}$/.test(text) && message
