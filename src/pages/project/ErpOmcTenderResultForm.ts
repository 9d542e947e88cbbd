/*
 * Builds the form for the outcome of a tender. An archived tender is taken over through
 * useArchivedTender, the company's own result is entered in fields, and those of outside bidders
 * in rows. The final check judges the two together, since a winner may stand in either place. A
 * save is followed by a look at the receipt contract, found by the final code.
 */
import { noReceiptContract, yearAsText } from '@/bills/tender/bid'
import {
  agentPhone,
  HEAD,
  isAmount,
  ownerOfBid,
  projectFields,
  summaryFields,
  useArchivedTender,
} from '@/bills/tender/bidFields'
import { bidderRow, isReviewed, oneWinner, resultOf, tenderResult } from '@/bills/tender/tenderResult'
import type { Bidder, TenderResult } from '@/bills/tender/tenderResult'
import { assign, fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { companies } from '@/qx-components/pickers'

export default billForm(tenderResult, {
  prepare: yearAsText,
  // This form names its own address for the list of archives, and resultOf is the takeover for the
  // chosen one. The type arguments tie the helper to this bill and its bidder rows.
  setup: bill =>
    useArchivedTender<TenderResult, Bidder>(bill, {
      type: 'tenderResult',
      takeover: resultOf,
      apiListUrl: '/api/erp/omc/tender/erpOmcTenderFinal/queryByIdContainTenderFile',
    }),
  sections(bill, { archiveField, nameField }) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { ...HEAD, messages: { time: '请选择申请时间!' } }),
        archiveField(true),
        nameField(true),
        ...projectFields(bill),
        f.datetime('bidOpeningData', '开标时间', { required: true }),
        f.dict('biddingMethod', '招标方式', 'bidding_method', { required: true }),
        ...ownerOfBid(bill, {
          contact: { label: '联系人', required: '请选择业主联系人!', placeholder: '请选择业主联系人' },
          phone: { label: '联系方式', placeholder: '请输入业主联系方式' },
        }),
        f.text('tenderAgent', '招标代理机构', { required: true }),
        f.text('tenderAgentLinkman', '招标代理联系人', { required: true }),
        agentPhone(bill),
        ...summaryFields(bill),
      ]),
      section('招标文件', [
        f.files('tenderFile'),
        f.money('controlPrice', '招标控制价(元)', { check: isAmount }),
        f.money('agentFee', '招标代理费(元)', { required: true, check: isAmount }),
        f.dict('bailType', '履约保证金形式', 'bail_type'),
        f.money('bail', '履约保证金(元)', { required: true, check: isAmount }),
        f.date('bailReturnData', '履约保证金退还日期'),
      ]),
      section('归档资料', [f.files('archivesFile')]),
      section('投标单位信息(内部)', [
        f.pick('tenderUnit', '投标单位', companies, {
          required: true,
          // The department name belongs to the company picked before, so it is emptied; otherwise
          // the old department would stand beside the new company.
          onPick: () => assign(bill, { tenderDeptName: '' }),
        }),
        f.text('projectLeading', '项目负责人'),
        f.money('tenderAmount', '投标金额(元)', { required: true, check: isAmount }),
        f.dict('bidResult', '中标结果', 'bid_result', { required: true }),
        f.text('complexCoefficient', '难度系数', { required: true }),
        f.text('resultCoefficient', '成果系数', { required: true }),
        f.area('instruction', '说明'),
      ]),
      section('投标单位信息(外部)', [rowList(bill, 'resultUnitList', bidderRow(bill))]),
    ]
  },
  // The first message ends the chain. oneWinner isn't awaited, so it has to answer at once: a
  // promise would count as a message and keep the later checks from running. isReviewed comes
  // last, where a promise would be resolved by the async function itself.
  check: async (bill, { checkName }) => oneWinner(bill, bill.resultUnitList) || (await checkName()) || isReviewed(bill),
  // Passes on the code alone, so the contract is looked up by the tender and not by the bill's
  // other values.
  afterSave: ({ tenderFinalCode }) => noReceiptContract({ tenderFinalCode }),
})
