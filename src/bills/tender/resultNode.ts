/*
 * Builds the pages on which a tender result is completed while its process runs. One map, `opens`,
 * drives both sides: its keys become the editable fields, and its texts reach the fields through
 * `askedAt` as their stars and messages. `resultNode` adds the two coefficients to what the caller
 * opens and hands `nodeEdit` a function that lays out the sections for a bill.
 */
import { businessTeam } from '@/bills/shared/team'
import { fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head, nodeEdit, rowList, type RowKind } from '@/frames/form'
import { persons } from '@/qx-components/pickers'
import { HEAD, RESEARCHERS } from './bidFields'
import { askedAt, openedBy, type Opens } from './nodes'
import { tenderResult, type Bidder, type TenderResult } from './tenderResult'

const shownBidder: RowKind<Bidder> = {
  name: '投标单位',
  // A company that has no dictionary text is shown by the raw `tenderUnit`, so the line isn't left
  // empty for it.
  lines: row => [
    ['投标单位', row.tenderUnit_dictText || row.tenderUnit],
    ['投标金额(元)', row.tenderAmount],
    ['中标情况', row.bidResult_dictText],
    ['说明', row.instruction],
  ],
}

/**
 * A message in `opens` takes effect only where the field below is given `asked(...)`. Opening a
 * further field therefore needs that call here as well as the new key, or it would be editable
 * without a star or a message.
 */
function sections(bill: Shown<TenderResult>, opens: Opens<TenderResult>) {
  const f = fields(bill)
  const asked = askedAt(bill, opens)
  return [
    section('基础信息', [
      head(bill, HEAD),
      f.computed('关联投标档案', bill.tenderId_dictText),
      f.shown('projectName', '项目名称'),
      f.pick('undertaker', '项目承接人', persons, { ...asked('undertaker'), query: RESEARCHERS }),
      f.computed('业绩归属年度', bill.year),
      f.region('projectAddress', '项目地址'),
      f.shown('detailedAddress', '项目详细地址'),
      businessTeam(bill, 'businessTeam', { ...asked('businessTeam'), tdlx: 3 }),
      f.shown('bidOpeningData', '开标时间'),
      f.computed('招标方式', bill.biddingMethod_dictText),
      f.computed('业主单位', bill.ownerUnit_dictText),
      f.computed('联系人', bill.ownerLinkman_dictText),
      f.shown('ownerTel', '联系方式'),
      f.shown('tenderAgent', '招标代理机构'),
      f.shown('tenderAgentLinkman', '招标代理联系人'),
      f.shown('tenderAgentTel', '招标代理联系方式'),
      f.shown('projectPublicity', '项目公示信息'),
      f.shown('tenderContent', '投标内容摘要'),
      f.shown('controlPrice', '招标控制价(元)'),
      f.shown('agentFee', '招标代理费(元)'),
      f.dict('bailType', '履约保证金形式', 'bail_type'),
      f.shown('bail', '履约保证金(元)'),
      f.shown('bailReturnData', '履约保证金退还日期'),
    ]),
    section('招标文件', [f.files('tenderFile')]),
    section('归档资料', [f.files('archivesFile')]),
    section('投标单位信息（内部）', [
      f.computed('投标单位', bill.tenderUnit_dictText || bill.tenderUnit),
      f.shown('projectLeading', '项目负责人'),
      f.shown('tenderAmount', '投标金额(元)'),
      f.dict('bidResult', '中标结果', 'bid_result'),
      f.text('complexCoefficient', '难度系数', { ...asked('complexCoefficient'), placeholder: '请输入复杂系数' }),
      f.text('resultCoefficient', '成果系数', asked('resultCoefficient')),
      f.shown('instruction', '说明'),
    ]),
    section('投标单位信息（外部）', [rowList(bill, 'resultUnitList', shownBidder)]),
  ]
}

/** A node page of the tender result. Each of them opens the two coefficients, and asks for both. */
export function resultNode(more: Opens<TenderResult> = {}) {
  // The coefficients come after the spread, so `more` can't replace their messages or make them
  // optional.
  const opens = { ...more, complexCoefficient: '请输入难度系数', resultCoefficient: '请输入成果系数' }
  return nodeEdit(tenderResult, {
    sections: bill => sections(bill, opens),
    editable: openedBy<TenderResult>(opens),
    saysFirstWrong: true,
    detail: '/pages/synergy/erpOmcTenderResultList',
  })
}
