const DIGITS = '零壹贰叁肆伍陆柒捌玖'
const UNITS = ['', '拾', '佰', '仟']
const GROUPS = ['', '万', '亿', '兆']
const DECIMALS = ['角', '分', '毫', '厘']

function wholeYuan(digits: string) {
  let text = ''
  let zeros = 0
  for (const [index, digit] of [...digits].entries()) {
    const right = digits.length - 1 - index
    if (digit === '0') zeros++
    else {
      text += (zeros ? '零' : '') + DIGITS[+digit] + UNITS[right % 4]
      zeros = 0
    }
    if (right % 4 === 0 && zeros < 4) text += GROUPS[right / 4]
  }
  return `${text}元`
}

/** An amount in Chinese capitals: 20300.7 is 贰万零叁佰元柒角. Nothing for an empty amount, and from 10^15 on. */
export function convertCurrency(amount: number | string): string {
  const value = parseFloat(String(amount))
  if (!(Math.abs(value) < 1e15)) return ''
  if (value < 0) return `负${convertCurrency(-value)}`

  // Below this a number is written with an exponent, and no unit is that small.
  const [whole = '', decimals = ''] = String(value < 1e-6 ? 0 : value).split('.')
  const small = [...decimals.slice(0, 4)].map((digit, place) =>
    digit === '0' ? '' : DIGITS[+digit]! + DECIMALS[place],
  )
  const text = (whole === '0' ? '' : wholeYuan(whole)) + small.join('')
  if (!text) return '零元整'
  return decimals ? text : `${text}整`
}
