/** Known beforehand, so that a test can open the project by its address. */
export const FULL_PROJECT = '1900000000000000001'
