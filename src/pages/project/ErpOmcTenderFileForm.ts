/*
 * Builds the form for a tender file. useArchivedTender provides the archive field, the name field
 * and the name check, with reviewOf passed in as the takeover; the other sections add fields, rows
 * and files on the same bill. The seals depend on the tendering company, so picking one drops
 * those chosen before.
 */
import { dropSeals, sealSections } from '@/bills/shared/seal'
import { noReceiptContract, yearAsText } from '@/bills/tender/bid'
import {
  agentPhone,
  HEAD,
  isAmount,
  ownerOfBid,
  projectFields,
  RESEARCHERS,
  summaryFields,
  useArchivedTender,
} from '@/bills/tender/bidFields'
import { compilerRow, reviewOf, tenderFile, type TenderCompiler, type TenderFile } from '@/bills/tender/tenderFile'
import { assign, fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { companies, persons } from '@/qx-components/pickers'
import { lastFirst } from '@/utils/keys'

/**
 * Shared by the four price and fee fields below, so a change here alters the rule for all of them.
 */
const amount = { required: true, check: isAmount }

export default billForm(tenderFile, {
  prepare(bill) {
    yearAsText(bill)
    // A number such as 1 becomes '1'; null and undefined stay as they are, so an empty choice
    // isn't turned into text.
    if (typeof bill.lendYn === 'number') bill.lendYn = String(bill.lendYn)
  },
  // The helper is generic over bill and row, and the type tells it which kind of bill is asking
  // for archived tenders.
  setup: bill => useArchivedTender<TenderFile, TenderCompiler>(bill, { type: 'tenderFile', takeover: reviewOf }),
  sections(bill, { archiveField, nameField }) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { ...HEAD, messages: { time: '请选择申请时间!' } }),
        archiveField('请选择关联投标档案编号!'),
        nameField('请选择项目名称!'),
        ...projectFields(bill),
        f.datetime('entriesEndDate', '报名截止时间', { required: '请选择报名截止日期!' }),
        f.datetime('tenderEndDate', '投标截止时间', { required: '请选择投标截止日期!' }),
        ...ownerOfBid(bill),
        f.text('tenderAgent', '招标代理机构', { required: '请输入招标代理机构' }),
        f.text('tenderAgentLinkman', '招标代理联系人', { required: '请选择招标代理联系人!' }),
        agentPhone(bill),
        f.dict('biddingMethod', '招标方式', 'bidding_method', { required: true }),
        f.money('controlPrice', '招标控制价(元)', amount),
        f.money('bidFee', '标书费(元)', amount),
        f.money('tenderBond', '投标保证金(元)', amount),
        f.money('platformFee', '会员平台费(元)', amount),
        ...summaryFields(bill),
      ]),
      section('招标文件', [f.files('tenderFile')]),
      section('投标任务信息', [
        f.pick('tenderUnitId', '投标单位', companies, { required: true, onPick: () => dropSeals(bill) }),
        f.department('tenderDept', '投标部门', {
          multi: true,
          // Keeps the shown text in step with the picked departments: their names are written to
          // tenderDept_dictText in the form lastFirst gives them. Without this the bill would
          // still carry the names of the earlier choice.
          onPick(departments) {
            const names = departments.map(({ name }) => name)
            assign<TenderFile>(bill, { tenderDept_dictText: lastFirst(names) })
          },
        }),
        rowList(bill, 'personList', compilerRow),
        f.pick('bidReview1', '标书一审人', persons, { required: true, query: RESEARCHERS }),
        f.pick('bidReview2', '标书二审人', persons, { required: true, query: RESEARCHERS }),
        f.pick('thirdReviewer', '标书三审人', persons, { query: RESEARCHERS }),
      ]),
      section('商务附件', [
        f.files('businessFile'),
        f.dict('bidMethod', '开标方式', 'tender_bid_method', { required: true }),
        f.dicts('fileType', '文件类型', 'tender_file_type'),
        f.area('comments', '备注'),
      ]),
      ...sealSections(bill, bill.tenderUnitId, '请先选择投标单位'),
    ]
  },
  // checkName got the bill in setup, so the one passed here isn't needed.
  check: (_bill, { checkName }) => checkName(),
  // Hands on the final code alone, not the whole bill.
  afterSave: ({ tenderFinalCode }) => noReceiptContract({ tenderFinalCode }),
})
