/*
 * Describes a task's part of a contract, as lines to read and as fields to edit. Both take the
 * bill first, because `estimated` words the labels of the amounts by it, and then the single
 * share.
 */
import { estimated } from '@/bills/shared/pricing'
import { fields } from '@/fields'
import type { Line } from '@/frames/detail'
import type { RowKind } from '@/frames/form'
import type { Contract } from '../contract'
import type { TaskShare } from '../rows'

/**
 * Returns a function for the rows, so one call per bill serves all its tasks.
 */
export const taskLines =
  (bill: Contract) =>
  (share: TaskShare): Line[] => [
    ['业务编码', share.ywfl],
    ['业务名称', share.ywmc],
    ['计价方式', share.pricingMode_dictText],
    [estimated(bill, '分配合同额(元)'), share.fphte],
    [estimated(bill, '委托生产费用(元)'), share.cutContractAmount],
    ['生产团队', share.sctd_dictText],
    ['团队负责人', share.tdfzr_dictText],
  ]

/** The project says which tasks there are; the contract only what each gets. */
export const taskRow = (bill: Contract): RowKind<TaskShare> => ({
  name: '任务',
  lines: taskLines(bill),
  can: { remove: false },
  words: { save: '更新', close: '取消', none: '暂无相关数据' },
  // A cancelled task keeps its amount, as that field becomes read-only; its production cost can
  // still be edited. The other fields are only shown.
  fields(share) {
    const f = fields(share)
    return [
      f.shown('ywfl', '业务编码'),
      f.shown('ywmc', '业务名称'),
      f.shown('pricingMode', '计价方式'),
      f.money('fphte', estimated(bill, '分配合同额(元)'), { readonly: share.distributionType === 'cancel' }),
      f.money('cutContractAmount', estimated(bill, '委托生产费用(元)')),
      f.computed('生产团队', share.sctd_dictText),
      f.computed('团队负责人', share.tdfzr_dictText),
    ]
  },
})
