/** Nothing was entered. 0 is a value. */
export const isEmpty = (value: unknown) => (value ?? '') === ''
