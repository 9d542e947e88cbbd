/*
 * Edits the record of a tender's outcome: opening time, prices, the linked tender application, the
 * bidders and the written reasons. Setup starts two pieces of work, completing the budgets and
 * looking up the purchase categories, and the check before submitting uses those categories. The
 * team and the linked rows depend on each other, so a new team drops the links.
 */
import { erpPurchaseCategoryList } from '@/api'
import { bidRow } from '@/bills/purchase/calibration/bidRow'
import { aboveZero, calibration, opinionOf } from '@/bills/purchase/calibration/calibration'
import { checkCalibration } from '@/bills/purchase/calibration/limits'
import { completeBudgets, dropLinks, linkRow } from '@/bills/purchase/calibration/linkRow'
import { orNothing } from '@/bills/shared/refusals'
import { fields, section } from '@/fields'
import { billForm, head, lookUp, mayEmpty, rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'
import { tellRefusal } from '@/utils/tellRefusal'

/**
 * Wrapped as a function so that lookUp decides when the request is made.
 */
const readCategories = () => orNothing(erpPurchaseCategoryList())

export default billForm(calibration, {
  setup(bill) {
    // Not awaited, so the form opens without waiting for the budgets; the catch passes a failure
    // to tellRefusal, as nobody else handles this promise.
    completeBudgets(bill).catch(tellRefusal)
    // The first function is the condition for the lookup: the categories are wanted while
    // opinionOf finds nothing for the bill.
    return { categories: lookUp(() => !opinionOf(bill), readCategories) }
  },
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill),
        f.datetime('calibrationTime', '开标时间', { required: true }),
        f.money('budget', '预算价(元)', { readonly: true, required: true, check: aboveZero }),
        f.money('totalBidPrice', '中标总价(元)', { readonly: true }),
        f.pick('teamId', '所属团队', teams, {
          required: true,
          query: { tdlx: 3 },
          // The linked rows are handed over here because accepting another team costs them:
          // dropLinks runs on the pick.
          accept: () => mayEmpty(bill.detailList, '所属团队', '招标采购申请信息'),
          onPick: () => dropLinks(bill),
        }),
      ]),
      section('招标采购申请信息', [rowList(bill, 'detailList', linkRow(bill))], '注：只可关联一个招标采购申请'),
      section('中标信息', [rowList(bill, 'unitList', bidRow(bill))]),
      section('', [
        f.area(
          'quoteDescription',
          '各厂家报价、谈判情况描述及选定该厂家供货的原因：（重点描述品牌、价格对比情况、原厂还是代理商等）',
          { required: '请输入描述!', maxlength: 5000, placeholder: '重点描述品牌、价格对比情况、是原厂还是代理商等' },
        ),
        f.area('historyDescription', '历史采购情况说明：（重点描述品牌、价格情况）', {
          maxlength: 1000,
          placeholder: '重点描述品牌、价格情况',
        }),
        f.area('differenceDescription', '与采购申请的差异：（重点描述规格型号、参数及品牌、数量等更改项目）', {
          required: '请输入描述',
          maxlength: 1000,
          placeholder: '重点描述规格型号、参数及品牌、数量等更改项目',
        }),
        f.area('opinionDescription', '申购单位意见：（对产品品牌、价格、数量的认可及增减等描述）', {
          required: '请输入描述',
          maxlength: 1000,
          placeholder: '对产品品牌、价格、数量的认可及增减等描述',
        }),
        f.area('remark', '备注'),
      ]),
      section('附件信息（1、询比价对比表；2、中标厂家盖章报价单；3、其它）', [f.files('purchaseFile')]),
    ]
  },
  // The categories come from setup, not from the bill, so they are passed on separately.
  check: (bill, { categories }) => checkCalibration(bill, categories),
})
