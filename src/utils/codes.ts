/** The server sends a code as 1 or as "1". */
export type Code = string | number

/** Whether a coded entry holds one of these codes. */
export const is = (value: Code | null | undefined, ...codes: readonly Code[]) =>
  value !== null && value !== undefined && codes.some(code => String(code) === String(value))
