/*
 * Form for authorising the use of a seal: who applies, who is responsible, who keeps the seal, for
 * how long and for what scope. The project is the one picker here not marked as required.
 */
import { sealAuthorization } from '@/bills/office/seals/sealAuthorization'
import { headOrder, sealFields } from '@/bills/office/seals/sealBill'
import { assign, fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { companies, persons, projects } from '@/qx-components/pickers'

const required = true
/**
 * Used by both person pickers, so their message and placeholder stay the same.
 */
const somebody = { required: '请选择人员!', placeholder: '请选择人员' }

export default billForm(sealAuthorization, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('新增', [
        head(bill, headOrder),
        ...sealFields(bill, '印章所属公司'),
        f.pick('applyCompany', '申请授权公司', companies, {
          required,
          // The level follows the chosen company; one without a level writes an empty string, so
          // the previous company's level does not linger.
          onPick: company => assign(bill, { companyLevel: company.companyLevel ?? '' }),
        }),
        f.department('applyDept', '申请授权部门', { required }),
        f.pick('applyAuthPerson', '申请授权责任人', persons, somebody),
        f.pick('trustee', '被委托方(印章保管人)', persons, somebody),
        f.range('authDateStart', 'authDateEnd', '授权印章使用期限', { required }),
        f.pick('projectName', '项目名称', projects),
        f.area('scopeContent', '授权范围及授权说明', { required }),
      ]),
      section('附件信息', [f.files('upload')]),
    ]
  },
})
