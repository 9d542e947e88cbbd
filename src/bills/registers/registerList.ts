/*
 * Turns the declaration of a register into a list page with one tab for each audit state. The tab
 * decides which records are asked for and counted, what a row shows and, through the row's own
 * state, which acts are offered. Acts done here, and pages opened from here, use the same
 * `refresh` and `recount` to bring rows and numbers up to date.
 */
import { h } from 'vue'
import type { Envelope, PageResult } from '@/api/request'
import CustomHeader from '@/custom-qx-components/customHeader.vue'
import type { Shown } from '@/frames/bill'
import type { Line, Value } from '@/frames/detail'
import { listPage, type ListDefinition } from '@/frames/list'
import { openPage, toast, usePage } from '@/platform'
import { APPTYPE } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import { NEWEST_FIRST } from '@/utils/paging'
import { $hasPerm } from '@/utils/permissions'
import { actsOffered, AUDITED, TO_SUBMIT, UNDER_AUDIT, type AuditAct } from './rules'

const tabs = [
  { title: '已审核', auditStatus: AUDITED },
  { title: '审核中', auditStatus: UNDER_AUDIT },
  { title: '待提交', auditStatus: TO_SUBMIT },
]
type StateTab = (typeof tabs)[number]

interface RegisterList<Row, Filter extends object> {
  title: string
  list: (query: object) => Promise<Envelope<PageResult<Row>>>
  /**
   * The entry under which the keyword is sent, and the hint shown in the empty search box.
   */
  search: readonly [entry: keyof Row & string, placeholder: string]
  filter: NonNullable<ListDefinition<Row, StateTab, Filter, void>['filter']>
  /** Both get the audit state of the tab that is listed. */
  heading: (row: Shown<Row>, listed: number) => Value
  card: (row: Shown<Row>, listed: number) => readonly Line[]
  acts: readonly AuditAct<Row>[]
  /** The page of a record that is still to be submitted, and that of all others. */
  form: string
  detail: string
}

/** A register's records by their audit states, with what auditors can do to them. */
export function registerList<Row extends { id?: string; auditStatus?: Code }, Filter extends object>(
  register: RegisterList<Row, Filter>,
) {
  const { title, list, form, detail } = register
  const [searched, placeholder] = register.search

  return listPage<Row, StateTab, Filter, void>({
    // Pages opened above this one call these by name after saving, submitting or deleting. The
    // spelling `getTotla` must stay the same on both sides.
    setup: ({ refresh, recount }) => usePage().share({ getList: refresh, getTotla: recount }),
    header: () =>
      h(CustomHeader, { title, type: APPTYPE.ADD, onAddListItem: () => openPage(form, { formType: APPTYPE.ADD }) }),
    tabs,
    search: placeholder,
    filter: register.filter,
    // Later entries win. The filter's blanks come before what the user has set, and the tab's
    // state comes last, so no filter can list another state. A filter entry named like `searched`
    // would replace the keyword, so the names must differ.
    list: (page, { tab: { auditStatus }, keyword, filter }) =>
      list({
        [searched]: keyword,
        ...new register.filter.record(),
        ...filter,
        ...page,
        ...NEWEST_FIRST,
        auditStatus,
      }),
    // Keyword and filter are left out: the number on a tab is the total for its state.
    count: (page, { tab: { auditStatus } }) => list({ ...page, auditStatus }),
    title: (row, { tab }) => register.heading(row, tab.auditStatus),
    card: (row, { tab }) => register.card(row, tab.auditStatus),
    actions: (row, { refresh, recount }) =>
      actsOffered(register.acts, row, $hasPerm).map(({ text, run }) => [
        text,
        async () => {
          const outcome = await run(row)
          // Compared with undefined on purpose. "" means that no answer came, and then the list
          // must be read again.
          if (outcome === undefined) return
          await toast(outcome, { duration: 1000 })
          // An act such as 审核 moves the row to another tab, so rows and numbers both change.
          await Promise.all([refresh(), recount()])
        },
      ]),
    // Only a record that is still to be submitted opens in the form; all others get the detail
    // page.
    open: ({ id, auditStatus }) =>
      is(auditStatus, TO_SUBMIT) ? openPage(form, { formType: APPTYPE.EDIT, id }) : openPage(detail, { id }),
  })
}
