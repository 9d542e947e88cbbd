import { defineComponent, h } from 'vue'
import { queryByIdQualificationChild } from '@/api'
import { need } from '@/api/request'
import { assign, fields, own, section } from '@/fields'
import { attachments, cards, late, lines, type Late, type Line, type Section } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { lookUp, mayEmpty } from '@/frames/form'
import { sealFacts, sealKind, seals, type SealRecord } from '@/qx-components/pickers'
import SealFormInfo from '@/qx-components/seal/SealFormInfo.vue'
import { is, type Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { keysOf } from '@/utils/keys'
import { MOST } from './amounts'

/** A bill's request to have its quotation sealed. All but `isSeal` is empty unless that is "1". */
export interface Sealing {
  isSeal: Code
  signSealWay: Code
  lendYn: Code
  quantity: Code
  userExplain: string
  sealIds: string
  signFile: string
}

const nothingSealed = { signSealWay: '', lendYn: '', quantity: '', userExplain: '', sealIds: '', signFile: '' }
const sealEntries = Object.keys(nothingSealed) as (keyof typeof nothingSealed)[]

export const SIGN_FILE_HINT = '（请上传只需盖章的用印文件！）'
export const WORD_OR_PDF = { fileType: '.pdf, .PDF, .doc, .docx', fileTypeText: '请上传word与pdf格式的文件！' }

export const readSeals = async (ids: string | null | undefined) =>
  need(await queryByIdQualificationChild<SealRecord[] | null>({ ids: ids ?? '' })) ?? []
export const kindsOf = (chosen: SealRecord[]) => chosen.map(sealKind).join(',')

/** A seal's card on a detail. */
export const sealCard = (seal: SealRecord): Line[] => sealFacts.map(([label, text]) => [label, text(seal)])

const comes = '…'
const comingSeal = { sealQualificationId: comes, name: comes, sealType: comes, handlerId: comes, handlerDeptId: comes }

/** The chosen seals, below their field: each has its card before it has been read. One that can't be read has none. */
export const SealCards = defineComponent({
  props: { ids: { type: String, required: true } },
  setup(props) {
    const read = lookUp(
      () => props.ids,
      ids => readSeals(ids).catch(() => []),
    )
    const card = (item: SealRecord) => h(SealFormInfo, { item })
    return () => {
      const chosen = read.value ?? keysOf(props.ids).map(id => ({ id, ...comingSeal }))
      return chosen.length > 0 && h('div', { style: 'display: flow-root' }, chosen.map(card))
    }
  },
})

/** For the `onPick` of the company whose seals they are. */
export const dropSeals = (bill: Sealing) => assign(bill, { sealIds: '' })

/** A form's sections "用印信息" and "用印文件". `askFirst` stands in the seals' field until there is a `company`. */
export function sealSections(bill: Sealing, company: string | null | undefined, askFirst: string) {
  const f = fields(bill)
  const isSealed = is(bill.isSeal, 1)
  const entered = () => (isSealed ? sealEntries.filter(name => !isEmpty(bill[name])) : [])
  const request = () => [
    f.dict('signSealWay', '用印类型', 'seal_way', { required: true }),
    f.radio('lendYn', '是否借出', 'yes_no', { required: true }),
    f.number('quantity', '文件份数', { required: true, digit: 0, min: 0, max: MOST }),
    f.area('userExplain', '用印说明', { required: true }),
    f.pick('sealIds', '选择印章', seals, {
      multi: true,
      required: '请选择印章!',
      placeholder: '请选择印章',
      locked: !company && askFirst,
      query: { sealCompany: company ?? '' },
    }),
    own(SealCards, { ids: bill.sealIds ?? '' }),
  ]
  const file = () =>
    f.files('signFile', '用印文件', {
      required: '请选择用印文件!',
      isSingle: true,
      fillSize: 50,
      ...WORD_OR_PDF,
    })

  return [
    section('用印信息', [
      f.radio('isSeal', '报价文件用印', 'yn', {
        required: true,
        accept: () => mayEmpty(entered(), '报价文件用印', '用印信息和用印文件'),
        onPick: () => assign(bill, nothingSealed),
      }),
      ...(isSealed ? request() : []),
    ]),
    isSealed && section('用印文件', [file()], SIGN_FILE_HINT),
  ]
}

/** For a detail's `setup`. */
export const lateSeals = (bill: Sealing) => late<SealRecord[]>([], () => readSeals(bill.sealIds))

/** A detail's sections "用印信息", "选择印章" and "用印文件". The seals' cards have a tab where `tab` names one. */
export function sealLines(
  bill: Shown<Sealing>,
  chosen: Late<SealRecord[]>,
  { tab = false }: { tab?: string | false } = {},
): Section[] {
  const asked = ['报价文件用印', bill.isSeal_dictText] as const
  if (!is(bill.isSeal, 1)) return [lines('用印信息', [asked])]
  return [
    lines('用印信息', [
      asked,
      ['用印类型', bill.signSealWay_dictText],
      ['是否借出', bill.lendYn_dictText],
      ['文件份数', bill.quantity],
      ['用印说明', bill.userExplain],
      ['选择印章', () => kindsOf(chosen()) || bill.sealIds_dictText],
    ]),
    cards('选择印章', chosen, sealCard, { tab }),
    attachments(bill.signFile, '用印文件'),
  ]
}
