/*
 * Defines the picker for a company's seals and the texts that describe a chosen one. It can't be
 * opened before a company is given, lists in one request, and reads chosen seals back by their
 * ids.
 */
import { queryByIdSealList, queryByIdsSealInfo } from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import { onlyWith, picker, type Entries } from '../pickerEngine/definition'

export type SealRecord = Entries<{
  sealQualificationId: string
  name: string
  sealType: Code
  sealCertificationUseScope: string
  handlerId: string
  handlerDeptId: string
}>

/**
 * Falls back to the bare code when the record carries no text for it.
 */
export const sealKind = (seal: SealRecord) => seal.sealType_dictText || seal.sealType

/** What forms and details say of a chosen seal. */
export const sealFacts: [label: string, text: (seal: SealRecord) => Code | null | undefined][] = [
  ['印章编号', seal => seal.sealQualificationId],
  ['名称', seal => seal.name],
  ['印章类别', sealKind],
  ['印章管理员', seal => seal.handlerId],
  ['申请部门', seal => seal.handlerDeptId],
]

/** `qSelectSealInput`: a company's seals, as many as are needed: `f.pick('ids', '选择印章', seals, { multi: true, … })`. */
export const seals = picker({
  page: '/pages/common/selectSeal',
  query: { sealCompany: '' },
  mayOpen: ({ sealCompany }) => onlyWith(sealCompany, '请先选择公司'),
  // The engine's page is ignored: one request asks for at most 100 seals.
  list: ({ sealCompany }) => queryByIdSealList<PageResult<SealRecord>>({ sealCompany, pageNo: 1, pageSize: 100 }),
  end: 'whole',
  inListOrder: true,
  choosesUnread: true,
  read: ids => queryByIdsSealInfo<SealRecord[]>({ ids }),
  // Several chosen seals are titled by kind, not by name, joined with "/".
  title: chosen => chosen.map(sealKind).join('/'),
  isTitleBeside: false,
  lines: [
    ['印章编号', 'sealQualificationId'],
    ['印章名称', 'name'],
    ['类别', 'sealType_dictText'],
    ['印章管理员', 'handlerId_dictText'],
    ['印章使用范围', 'sealCertificationUseScope'],
  ],
})
