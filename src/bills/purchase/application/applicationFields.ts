import { assign, fields } from '@/fields'
import { mayEmpty } from '@/frames/form'
import { teams } from '@/qx-components/pickers'
import { broadCategories } from '../choices'
import { budgetOf, type Application } from './application'

/** The fields that both forms have, each in an order of its own. */
export function applicationFields(bill: Application) {
  const f = fields(bill)
  // A new bill shows no segment before its type is chosen.
  const hasSegment = bill.provisionBroadType !== 'administration' && !!(bill.provisionBroadType || bill.id)
  return {
    hasSegment,
    team: f.pick('teamId', '费用所属团队', teams, { required: '请选择团队!', query: { tdlx: 3 } }),
    deliveryTime: f.datetime('expectUseTime', '期望到货时间', { required: true }),
    category: f.dropdown('provisionBroad', '物料类别', broadCategories, {
      text: 'categoryName',
      required: true,
      accept: () => mayEmpty(bill.detailList, '物料类别', '物料明细'),
      onPick: () => assign(bill, { detailList: [] }),
    }),
    budget: f.computed('采购总预算(元)', () => budgetOf(bill)),
    type: (onPick: () => void) =>
      f.dict('provisionBroadType', '采购大类', 'provision_broad_type', { required: true, onPick }),
    segment: (dictName: string) =>
      hasSegment && f.dict('businessSegment', '所属业务板块', dictName, { required: true }),
  }
}
