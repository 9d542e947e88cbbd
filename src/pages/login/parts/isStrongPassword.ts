/** At least 8 characters, among them a Latin letter, a digit and something else. */
export const isStrongPassword = (password: string) =>
  [/^.{8,}$/su, /[a-z]/i, /\d/, /[^a-z\d]/i].every(rule => rule.test(password))
