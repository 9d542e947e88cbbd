import Big from 'big.js'

type Bound = string | number | null | undefined

/** What may stay of a typed text: digits, one point and a leading minus, also from a Chinese keyboard. */
export function typedNumber(text: string): string {
  const plain = text
    .normalize('NFKC')
    .replace(/。/g, '.')
    .replace(/[^\d.-]/g, '')
  const [whole = '', ...decimals] = plain.split('.')
  const digits = whole.replace(/(?!^)-/g, '')
  return decimals.length ? `${digits}.${decimals.join('').replace(/-/g, '')}` : digits
}

function read(text: Bound): Big | undefined {
  if (text === undefined || text === null || text === '') return
  try {
    return new Big(String(text).replace(/\.$/, ''))
  } catch {
    return
  }
}

function write(value: Big, digits: number) {
  const text = value.toFixed(digits)
  return Number(text) === 0 ? text.replace('-', '') : text
}

/** A number with a fixed count of decimals; a text that is none stays as it is. */
export function inForm(value: Bound, digits: string | number): string {
  const number = read(value)
  return number ? write(number, Number(digits)) : String(value ?? '')
}

export interface NumberBounds {
  digit: string | number
  min?: Bound
  max?: Bound
}

/** What is left of a typed number; nothing when it is none. */
export function boundNumber(text: string, { digit, min, max }: NumberBounds): string {
  let number = read(text)
  if (!number) return ''
  const [least, most] = [read(min), read(max)]
  if (least && number.lte(least)) number = least
  if (most && number.gte(most)) number = most
  return write(number, Number(digit))
}

export interface MoneyBounds {
  min?: Bound
  max?: Bound
  isMinus: boolean
}

/** Here the lower bound wins over an upper one that lies below it. */
export function boundMoney(text: string, { min, max, isMinus }: MoneyBounds): string {
  let number = read(text)
  if (!number) return ''
  const [least, most] = [read(min), read(max)]
  if (most && number.gte(most)) number = most
  if (least && number.lte(least)) number = least
  if (isMinus && number.lte(0)) number = new Big(0)
  return write(number, 2)
}
