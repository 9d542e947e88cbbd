/*
 * Defines two pickers for people over one user list, one with a selection page and one without.
 * Their common part is `card`, which makes the employee id the key, so the value a form stores is
 * made of `empId`s. Both readers therefore look people up by `empId`.
 */
import { erpmngUserId, erpmngUserIds, erpmngUserList } from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import { picker, whenSet, type Entries, type Line, type PickerDef } from '../pickerEngine/definition'

/**
 * The first three fields stand outside `Entries` and are plain required strings; `card` relies on
 * two of them, for the key and the title.
 */
export type PersonRecord = {
  /** The employee id: bills name people by it. */
  empId: string
  username: string
  realname: string
} & Entries<{
  sex: Code
  phone: string
  workNo: string
  departId: string
  orgCodeTxt: string
}>

export const personLines: Line<PersonRecord>[] = [
  ['用户账号', 'username'],
  ['用户姓名', 'realname'],
  ['性别', 'sex_dictText'],
  ['手机', 'phone'],
  ['部门', 'orgCodeTxt'],
]

const card = {
  search: '请输入用户姓名',
  key: 'empId',
  title: 'realname',
  isTitleBeside: true,
  lines: personLines,
  mayEmpty: true,
} satisfies Partial<PickerDef<PersonRecord>>

/** `qSelectPersonInput`: by employee id, on a selection page. */
export const persons = picker({
  ...card,
  page: '/pages/common/selectPerson',
  query: {
    empUserType: '',
    /** The department whose heads are offered. */
    departIds: '',
  },
  // `departIds` is renamed to `ministerDepartId` and goes in as it stands, even when empty.
  list: ({ empUserType, departIds }, realname, page) =>
    erpmngUserList<PageResult<PersonRecord>>({
      ...page,
      ministerDepartId: departIds,
      ...whenSet({ realname, empUserType }),
    }),
  // A comma decides the endpoint: '5' asks for one person, '5,7' for a list. Both take the value
  // under the name `empId`.
  read: value =>
    value.includes(',')
      ? erpmngUserIds<PersonRecord[]>({ empId: value })
      : erpmngUserId<PersonRecord>({ empId: value }),
})

/** `qSelectPersonInputPopup` */
export const personsPopup = picker({
  ...card,
  query: { empUserType: '', signCompany: '' },
  list: ({ empUserType, signCompany }, realname, page) =>
    erpmngUserList<PageResult<PersonRecord>>({ ...page, signCompany, ...whenSet({ realname, empUserType }) }),
  // Uses the plural endpoint for a single id too, so the result is typed as an array whatever the
  // value.
  read: value => erpmngUserIds<PersonRecord[]>({ empId: value }),
})
