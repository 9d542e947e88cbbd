/** "环境咨询/环境影响评价/报告书" is of the type "环境影响评价". */
export function taskTypeOf(categoryName?: string | null) {
  const [first, second] = (categoryName ?? '').split('/')
  return second || first
}
