import { modal } from '@/platform'

/**
 * For a field's `accept`: asks before a switch that will empty rows. `onPick` empties them, once the choice is taken:
 * `accept: () => mayEmpty(bill.slipDetailList, '所属团队', '还款明细')`. In place of rows it takes the names of what would go.
 */
export async function mayEmpty(rows: readonly unknown[], what: string, where = rows.join('、')): Promise<boolean> {
  const content = `是否确认切换${what}，此操作将会清空${where}中已填写的所有信息？`
  return !rows.length || !!(await modal({ title: '是否确认', content, cancelText: '否', confirmText: '是' }))
}
