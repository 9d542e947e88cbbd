/*
 * Builds the pages on which a tender application is completed while its process runs. The caller
 * names the open fields in `opens`; that one map gives `nodeEdit` its editable fields and, through
 * `askedAt`, gives the fields their stars and messages. The layout is the same for each node,
 * except that a few entries turn from plain text into pickers when they are open.
 */
import { businessTeam } from '@/bills/shared/team'
import { assign, fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head, nodeEdit, rowList } from '@/frames/form'
import { companies, persons, type PersonRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { lastFirst } from '@/utils/keys'
import { RESEARCHERS } from './bidFields'
import { askedAt, openedBy, type Opens } from './nodes'
import { isChange, serviceRow, tender, tenderDepartment, type Tender } from './tender'

/**
 * The defaults for the labels that can differ between nodes. A caller that passes its own must
 * give all three, as they replace these instead of being merged.
 */
const LABELS = { entriesEndDate: '报名截止时间', tenderEndDate: '投标截止时间', biddingMethod: '招标方式' }

const namesOf = (people: PersonRecord[]) => lastFirst(people.map(person => person.realname))

/**
 * `businessTeam` gets its picker only if `opens` has a message for it; with `false` it would stay
 * plain text. `needHelp` is given no `asked(...)`, so a message for it would have no effect.
 */
function sections(bill: Shown<Tender>, opens: Opens<Tender>, labels: typeof LABELS) {
  const f = fields(bill)
  // Tied to this bill and these openings: whether a field is still missing is worked out when
  // `asked` is called for it, during the layout.
  const asked = askedAt(bill, opens)
  return [
    section('', [
      head(bill, { time: '创建日期', order: ['number', 'time'] }),
      isChange(bill) && f.computed('关联投标档案', bill.tenderFinalId_dictText),
      head(bill, { order: ['applicant', 'department'] }),
      f.shown('projectName', '项目名称'),
      f.pick('undertaker', '项目承接人', persons, { ...asked('undertaker'), query: RESEARCHERS }),
      f.computed('业绩归属年度', bill.year),
      f.region('projectAddress', '项目地址'),
      f.shown('detailedAddress', '项目详细地址'),
      opens.businessTeam
        ? businessTeam(bill, 'businessTeam', asked('businessTeam'))
        : f.computed('经营团队', bill.businessTeam_dictText || bill.businessTeam),
      f.computed('业主单位', bill.ownerUnit_dictText || bill.ownerUnit),
      f.computed('业主联系人', bill.ownerLinkman_dictText || bill.ownerLinkman),
      f.shown('ownerTel', '业主联系方式'),
      f.datetime('entriesEndDate', labels.entriesEndDate, asked('entriesEndDate')),
      f.datetime('tenderEndDate', labels.tenderEndDate, asked('tenderEndDate')),
      f.dict('biddingMethod', labels.biddingMethod, 'bidding_method', asked('biddingMethod')),
      f.money('controlPrice', '投标控制价(元)', { ...asked('controlPrice'), placeholder: '请填写招标控制价' }),
      f.money('entryFee', '标书费(元)', { ...asked('entryFee'), placeholder: '请填写标书费' }),
      f.money('tenderBond', '投标保证金(元)', { ...asked('tenderBond'), placeholder: '请填写投标保证金' }),
      f.shown('projectPublicity', '项目公示信息'),
      f.shown('tenderContent', '投标内容摘要'),
    ]),
    section('招标文件', [f.files('tenderFile')]),
    section('投标单位信息', [
      tenderDepartment(bill, asked('tenderDept')),
      f.pick('tenderPerson', '投标编制人', persons, {
        ...asked('tenderPerson'),
        query: RESEARCHERS,
        onRead: opens.tenderPerson ? read => assign<Tender>(bill, { tenderPerson_dictText: namesOf(read) }) : undefined,
      }),
      f.pick('tenderUnit', '投标单位', companies, asked('tenderUnit')),
      f.radio('needHelp', '是否需要协调', 'YES_OR_NO'),
      is(bill.needHelp, 1) &&
        ('helperIds' in opens
          ? f.pick('helperIds', '协同人员（多选）', persons, {
              multi: true,
              query: RESEARCHERS,
              placeholder: '请选择协同人员（多选）',
              // The names are kept beside the ids because a node that doesn't open `helperIds`
              // shows this text alone. The picker is chosen with `in`, not by the value, so an
              // entry of `false`, for helpers that may be left out, still gets it.
              onRead: read => assign<Tender>(bill, { helperIds_dictText: namesOf(read) }),
            })
          : f.computed('协同人员（多选）', bill.helperIds_dictText)),
      f.shown('remarks', '备注'),
    ]),
    section('业务分类', [rowList(bill, 'itemList', serviceRow)]),
  ]
}

/** A node page of the tender application. */
export const tenderNode = (opens: Opens<Tender>, labels = LABELS) =>
  nodeEdit(tender, {
    // The same `opens` has to go here and to `openedBy` below, or a field could be starred yet
    // locked.
    sections: bill => sections(bill, opens, labels),
    editable: openedBy(opens),
    saysFirstWrong: true,
    showsTaskTitle: true,
    detail: '/pages/synergy/erpOmcTenderList',
  })
