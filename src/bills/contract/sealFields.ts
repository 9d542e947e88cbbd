import { isCount } from '@/bills/shared/amounts'
import { WORD_OR_PDF } from '@/bills/shared/seal'
import { assign, fields, type FieldOptions } from '@/fields'
import { is } from '@/utils/codes'
import type { Contract } from './contract'
import { keepFile } from './filesAside'
import { isFiled, isSealed } from './terms'

export const scanHint = '（仅合同管理员上传！）'

/** Takes away what belongs to the other answer to "是否用印". */
export function followSeal(bill: Contract) {
  bill.sfyz = String(bill.sfyz ?? '')
  if (!isSealed(bill)) assign(bill, { yzlx: '', yyfs: '', signSealWay: null })
  keepFile(bill, 'masterCopy', !isSealed(bill), '')
  keepFile(bill, 'signFile', isSealed(bill))
}

/** The same for "是否存档". */
export function followFiling(bill: Contract) {
  if (!isFiled(bill)) assign(bill, { cdfs: null, contractFileType: null })
}

/** What framework and pay forms make of a stored bill. */
export function tidyStored(bill: Contract) {
  bill.bail = String(bill.bail ?? '')
  followSeal(bill)
  if (!isFiled(bill)) bill.cdfs = null
}

const nobody = { psnName: null, psnMobile: null }

/** The other side says anew whether it seals electronically; our agents stay as long as we do. */
export function followSealWay(bill: Contract) {
  for (const party of bill.entrustList) assign(party, { isSignSeal: '0', ...nobody })
  if (bill.signSealWay !== 'online') for (const party of bill.trusteeList) assign(party, nobody)
}

/** The user has answered "是否用印". Pay contracts know no `noFormalContract`. */
export function chooseSeal(bill: Contract) {
  followSeal(bill)
  if (!is(bill.htlx, 2)) assign(bill, { noFormalContract: isSealed(bill) ? '' : '0' })
  if (!isSealed(bill)) followSealWay(bill)
}

/** Each answers nothing while it doesn't belong to the bill's answer. */
export function sealFields(bill: Contract, { inTapOrder = false } = {}) {
  const f = fields(bill)
  const sealed = isSealed(bill)
  return {
    whether: () => f.dict('sfyz', '是否用印', 'yn', { required: true, onPick: () => chooseSeal(bill) }),
    how: (asked: FieldOptions = { required: true }, copiesPlaceholder?: string) =>
      sealed
        ? [
            f.dict('signSealWay', '用印类型', 'seal_way', { ...asked, onPick: () => followSealWay(bill) }),
            f.dicts('yzlx', '印章类型', 'yzlx_type', { ...asked, inTapOrder }),
            f.number('yyfs', '用印份数', {
              ...asked,
              placeholder: copiesPlaceholder,
              digit: 0,
              min: 1,
              check: isCount,
            }),
          ]
        : [],
    /** A `note` stands beside the label, where no section's title bears it. */
    signFile: (note = '') =>
      sealed &&
      f.files('signFile', `用印文件${note}`, {
        required: '请上传用印文件!',
        isSingle: true,
        fillSize: 50,
        ...WORD_OR_PDF,
      }),
    masterCopy: () => !sealed && f.files('masterCopy', '合同原件', { required: true }),
  }
}
