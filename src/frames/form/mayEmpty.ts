import { modal } from '@/platform'

/**
 * Asks before a switch empties the rows that hang on the old choice, and empties them:
 * `accept: () => mayEmpty(bill.slipDetailList, '所属团队', '还款明细')`.
 */
export async function mayEmpty(rows: unknown[], what: string, where: string): Promise<boolean> {
  const content = `是否确认切换${what}，此操作将会清空${where}中已填写的所有信息？`
  if (rows.length && !(await modal({ title: '是否确认', content, cancelText: '否', confirmText: '是' }))) return false
  rows.splice(0)
  return true
}
