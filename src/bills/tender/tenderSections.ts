/*
 * Builds the sections of a tender's page as a list of fields on one bill. What stands in the list
 * depends on the bill: a change gets a field for the archived bid and a locked project, and the
 * helpers are shown only where help is needed. Both the archived bid and the project bring further
 * rows with them, which the read functions at the top fetch and `assign` then writes to the bill
 * together with the other entries.
 */
import { erpOmcProjectApplyQueryTenderServiceListByTenderId, erpOmcProjectTaskListById } from '@/api'
import { readRows, unlessRefused } from '@/api/request'
import { isNotBlank } from '@/bills/shared/checks'
import { isTelephone } from '@/bills/shared/telephone'
import { assign, fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head, rowList } from '@/frames/form'
import { companies, projects, tenders } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'
import { HEAD, OWN_TENDERS, ownerOfBid, projectFields, summaryFields } from './bidFields'
import { changeOf, fromProject, isChange, serviceRow, tenderDepartment } from './tender'
import type { ProjectCategory, Tender, TenderService } from './tender'

/**
 * Without an id no request is made and the answer is an empty list.
 */
const readServices = async ({ id }: { id?: string }) =>
  id ? await readRows<TenderService>(erpOmcProjectApplyQueryTenderServiceListByTenderId({ id, ...ALL_ROWS })) : []

/**
 * A missing id and an empty answer such as null both end as an empty list, so `fromProject` gets a
 * list in either case.
 */
const readCategories = async ({ id }: { id?: string }) =>
  (id && (await unlessRefused(erpOmcProjectTaskListById<ProjectCategory>({ id })))) || []

export function tenderSections(bill: Shown<Tender>) {
  const f = fields(bill)
  return [
    section('基本信息', [
      head(bill, HEAD),
      isChange(bill) &&
        f.pick('tenderFinalId', '关联投标档案', tenders, {
          query: OWN_TENDERS,
          clearsMessages: true,
          brings: readServices,
          // `services` is what `readServices` has brought for this archived bid. `assign` drops
          // the `_dictText` beside an entry whose value changes, unless `changeOf` names a new
          // text too.
          onPick: (archived, services) => assign<Tender>(bill, changeOf(archived, services)),
        }),
      f.pick('prepareProjectId', '项目名称', projects, {
        required: '请选择预立项项目!',
        readonly: isChange(bill),
        query: { queryOmcPrepareProjectList: true, isBidding: '1', tenderStatus: '0', dataType: 'username' },
        brings: readCategories,
        // Only the entries that `fromProject` returns are written; the others on the bill stay as
        // they are.
        onPick: (project, categories) => assign<Tender>(bill, fromProject(project, categories)),
      }),
      ...projectFields(bill),
      f.shown('entriesEndDate', '报名截止时间'),
      f.shown('tenderEndDate', '投标截止时间'),
      ...ownerOfBid(bill, {
        contact: { required: '请选择联系人!' },
        phone: { check: isTelephone('请输入正确的联系电话!') },
      }),
      f.dict('biddingMethod', '招标方式', 'bidding_method', { required: true }),
      f.money('controlPrice', '招标控制价(元)', { readonly: true }),
      f.money('entryFee', '标书费(元)', { readonly: true }),
      f.money('tenderBond', '投标保证金(元)', { readonly: true }),
      ...summaryFields(bill),
    ]),
    section('投标单位信息', [
      tenderDepartment(bill, { required: true, check: isNotBlank('请选择投标部门!') }),
      f.computed('投标编制人', bill.tenderPerson_dictText),
      f.pick('tenderUnit', '投标单位', companies, { required: true }),
      f.radio('needHelp', '是否需要协调', 'YES_OR_NO', { readonly: true }),
      is(bill.needHelp, 1) && f.computed('协同人员（多选）', bill.helperIds_dictText),
      f.shown('remarks', '备注'),
    ]),
    section('招标文件', [f.files('tenderFile')]),
    section('业务分类', [rowList(bill, 'itemList', serviceRow)]),
  ]
}
