/*
 * Builds one user's home page. Bills that have a form and the entries listed by hand become one
 * flat list, which is then split up by group title, so the title alone ties an entry to its group.
 * Button rights come from the fixed table, by user name.
 */
import type { Row } from './area'
import type { Areas } from './areas'

/** Who may press which buttons, by user name; everybody else none. */
const buttons: Record<string, string[]> = {
  wangfang: ['company:finance:all'],
  luohaiyan: ['erpPurchaseSupplier', 'erpMaterial'].flatMap(register =>
    ['submit', 'edit', 'delete', 'audit', 'audits', 'counterTrial'].map(action => `${register}:${action}`),
  ),
  hezhiyuan: [
    'company:finance:all',
    'publishNoticeHiddenBtn',
    'publishCollectOpinionBtn',
    'publishCollectOpinionBtns',
    'publishCollectSignOpinionBtn',
  ],
}

/** The home page's groups: every kind of bill under its type, then what areas list by hand. */
export function homeMenu(areas: Areas, user: Row) {
  // Without this dictionary every bill falls under '其他'.
  const types = areas.dictionaries.bpm_process_type ?? []
  const entries = [
    ...areas.bills
      .filter(bill => bill.form && bill.menu !== false)
      .map(bill => ({
        group: types.find(type => type.value === bill.type)?.text ?? '其他',
        title: bill.name,
        page: bill.form!,
        icon: bill.icon ?? bill.type,
      })),
    ...areas.menu,
  ]
  // A Set keeps first places: the common group leads, the dictionary's types follow in their
  // order, and titles that only entries name come last.
  const groups = [...new Set(['常用应用', ...types.map(type => type.text), ...entries.map(entry => entry.group)])]
  // Values are numbered before empty groups drop out, so "group3" keeps its name when group 2 has
  // no entries.
  return {
    appMenu: groups
      .map((group, index) => ({
        value: index ? `group${index}` : 'common',
        text: group,
        appRouteList: entries
          .filter(entry => entry.group === group)
          .map((entry, sort) => ({
            routeIndex: entry.page,
            title: entry.title,
            icon: `icon/${entry.icon ?? 'contract'}.svg`,
            status: 1,
            sort,
          })),
      }))
      .filter(group => group.appRouteList.length),
    buttonAuth: (buttons[user.username] ?? []).map(action => ({ action, type: '2', status: '1' })),
  }
}
