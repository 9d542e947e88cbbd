/*
 * Lays out the framework contract's fields for two readers: the applicant's form and the archive
 * node's page. `frameworkSections` takes the bill and `atNode`, picks the matching basics and
 * filing fields, and shares the parties, remarks and files between both. Conditional fields are
 * read from the bill whenever the sections are built, so what the user picks decides what is shown
 * next. In a change, picking the contract to be changed fills much of the bill from the archive.
 */
import { SIGN_FILE_HINT, WORD_OR_PDF } from '@/bills/shared/seal'
import { businessTeam } from '@/bills/shared/team'
import { assign, fields, section } from '@/fields'
import { head, rowList } from '@/frames/form'
import { companies, contracts, personsPopup, teamsPopup } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { amountFields, contractOwner, periodText, servicePeriod } from '../commonFields'
import type { SplitContract } from '../contract'
import { CLIENT, CONTRACTOR } from '../lines'
import { otherSideRow, ownSideRow } from '../partyRows'
import { followFiling, sealFields } from '../sealFields'
import { alignShares } from '../shareFigures'
import { isChange, isFiled } from '../terms'
import { readFramework, takeFramework } from './archived'

const undertakers = { ...personsPopup, search: '请输入' }

/**
 * Used by both the form and the node page, so a field added here appears on both. Only a change
 * picks its team through `teamsPopup`; an application leaves that to `businessTeam`.
 */
function signerFields(bill: SplitContract) {
  const f = fields(bill)
  return [
    isChange(bill)
      ? f.pick('jytd', '经营团队', teamsPopup, {
          required: true,
          query: { tdlx: 1 },
          // The company follows the team, and a team without one clears it, so that the former
          // team's company doesn't stay behind.
          onPick: team => assign(bill, { businessCompanyId: team.belongCompanyId ?? '' }),
        })
      : businessTeam(bill, 'jytd', { required: true }),
    f.dict('yjgsnd', '业绩归属年度', 'yjgsnd', { required: true }),
    f.pick('qddw', '签订单位', companies, { required: true }),
    f.pick('xmcjr', '项目承接人', undertakers, { required: true, query: { empUserType: 'full_research' } }),
    ...contractOwner(bill, { keyboard: 'tel' }),
  ]
}

function formBasics(bill: SplitContract) {
  const f = fields(bill)
  const seal = sealFields(bill, { inTapOrder: true })
  const changes = isChange(bill)
  // The contract amount carries a callback to `alignShares`, because the tasks' shares are figured
  // from that amount. The node's basics pass no such callback.
  return section('基本信息', [
    head(bill),
    changes &&
      f.pick('caId', '合同编号', contracts, {
        required: true,
        query: { allList: true, htlx: '3', status: '2,3,7', changeStatus: 'unchanged' },
        brings: readFramework,
        // `readFramework` has already turned the picked row into the full archived data, so the
        // row itself isn't needed here.
        onPick: (_picked, archived) => takeFramework(bill, archived),
      }),
    f.text('htmc', '合同名称', { required: true }),
    changes && f.dict('bglx', '变更类型', 'kjht_bglx_type', { required: true }),
    ...signerFields(bill),
    seal.whether(),
    ...seal.how(),
    seal.masterCopy(),
    ...amountFields(bill, changes ? '本次合同额' : '合同额', () => alignShares(bill)),
    ...servicePeriod(bill),
  ])
}

function nodeBasics(bill: SplitContract) {
  const f = fields(bill)
  const seal = sealFields(bill)
  // Here the contract's number and the kind of change are only shown, while `htlx` can be chosen,
  // unlike in the form. The original's field appears only when `sfyz` is 0.
  return section('基本信息', [
    isChange(bill) && f.shown('caId', '合同编号'),
    f.text('htmc', '合同名称'),
    f.dict('htlx', '合同类型', 'htlx_type'),
    isChange(bill) && f.shown('bglx', '变更类型'),
    ...signerFields(bill),
    seal.whether(),
    ...seal.how(),
    is(bill.sfyz, 0) && seal.masterCopy(),
    ...amountFields(bill, '本次合同额'),
    f.computed('服务期限', periodText(bill)),
  ])
}

/** The applicant only sees this. */
function filingSections(bill: SplitContract, atNode: boolean) {
  const f = fields(bill)
  // One set of options serves all filing fields: starred at the node, read-only for the applicant.
  // Spreading it into a new field keeps that field in step with the others.
  const later = atNode ? { starred: true } : { readonly: true }
  return [
    section('存档信息', [
      f.date('qdrq', '签订日期', later),
      atNode
        ? f.radio('sfcd', '是否存档', 'yes_no', { ...later, onPick: () => followFiling(bill) })
        : f.dict('sfcd', '是否存档', 'yn', later),
      isFiled(bill) &&
        f.number('cdfs', '合同存档份数', { ...later, digit: 0, min: 0, placeholder: '请填写合同存档份数' }),
      isFiled(bill) && f.dict('contractFileType', '存档形式', 'contract_file_type', later),
    ]),
    section(
      '合同原件或扫描件',
      [f.files('contractOrgFile', '附件', { ...later, ...WORD_OR_PDF })],
      '（确认合同归档节点上传！）',
    ),
  ]
}

/**
 * Without options the applicant's layout results, which is what the form relies on. `atNode` must
 * be passed for the node's header, basics and editable filing fields.
 */
export function frameworkSections(bill: SplitContract, { atNode = false } = {}) {
  const f = fields(bill)
  // An undefined label lets the customer field fall back to its own default, 客户名称.
  const client = otherSideRow(bill, { name: '委托方', customerLabel: atNode ? '名称' : undefined })
  return [
    atNode && section('', [head(bill, { order: ['number', 'time', 'applicant', 'department'] })]),
    atNode ? nodeBasics(bill) : formBasics(bill),
    section(CLIENT, [rowList(bill, 'entrustList', client)]),
    section(CONTRACTOR, [rowList(bill, 'trusteeList', ownSideRow(bill, { name: '受托方' }))]),
    section(atNode ? '其他信息' : '', [
      f.area('bz', '备注'),
      f.area('yjxx', '邮寄信息'),
      isChange(bill) && f.area('contractChangeReason', '变更说明', { required: true }),
    ]),
    section('用印文件', [sealFields(bill).signFile()], SIGN_FILE_HINT),
    section('相关附件', [f.files('xgfj')]),
    ...filingSections(bill, atNode),
  ]
}
