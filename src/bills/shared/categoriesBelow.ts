/** For a `dropdown` over the system's tree of categories: those right below a code, but `removeCode`. */
export const categoriesBelow = (pcode: string, removeCode = '') =>
  ({ text: 'title', key: 'code', query: { pcode, async: true, removeCode } }) as const
