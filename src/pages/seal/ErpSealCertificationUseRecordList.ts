/*
 * Form for a seal use request. Reopening a stored bill runs an extra preparation step, and the
 * proof section comes and goes with the state of the bill. The fields and the rules for them are
 * shared with the seal module.
 */
import { classificationFields } from '@/bills/office/seals/classificationFields'
import { needsProof, shownBy } from '@/bills/office/seals/rules'
import { headOrder, sealFields } from '@/bills/office/seals/sealBill'
import { isFromLims, reopen, sealUse } from '@/bills/office/seals/sealUse'
import { SIGN_FILE_HINT, WORD_OR_PDF } from '@/bills/shared/seal'
import { fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { companies, teams } from '@/qx-components/pickers'

const required = true

export default billForm(sealUse, {
  // Only a bill that already has an id is reopened; a new one needs no preparation.
  prepare: bill => (bill.id ? reopen(bill) : undefined),
  sections(bill) {
    const f = fields(bill)
    // A bill from Lims keeps its files and its seal type locked, while the other fields declared
    // here stay open.
    const readonly = isFromLims(bill)
    const documents = f.files('signFile', '用印文件', { ...WORD_OR_PDF, fillSize: 50, required, readonly })
    // Two rules act on the proof: needsProof makes it mandatory with its own message, and shownBy
    // decides below whether its section appears.
    const proof = f.files('paymentCollectionProveFile', '上传回款证明', {
      ...WORD_OR_PDF,
      required: needsProof(bill) && '请上传回款证明文件!',
    })
    return [
      section('新增', [
        head(bill, headOrder),
        ...sealFields(bill, '印章资质所属公司'),
        f.pick('applyTeam', '申请人所属团队', teams, { required, query: { tdlx: 3 } }),
        f.dict('signSealWay', '用印类型', 'seal_way', { required, readonly }),
        f.pick('applyCompany', '申请公司', companies, { required }),
        ...classificationFields(bill),
        f.radio('lendYn', '是否借出', 'yes_no', { required }),
        f.text('userExplain', '用印说明', { required }),
        f.number('quantity', '文件份数', { required, digit: 0 }),
      ]),
      section('用印文件', [documents], SIGN_FILE_HINT),
      shownBy(bill).proof && section('上传回款证明', [proof], '（支持word/pdf文件！）'),
      section('附件信息', [f.files('useFile')]),
    ]
  },
})
