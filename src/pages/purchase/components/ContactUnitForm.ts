/*
 * Edits the company data of a supplier and checks that its name and credit code aren't taken
 * before the data goes back. The check compares the edited company with the one the page was
 * opened with.
 */
import { bankFields, categoryField, longText } from '@/bills/registers/parts'
import { subPage } from '@/bills/registers/subPage'
import type { Supplier } from '@/bills/registers/supplier'
import { creditCodeIsTaken, nameIsTaken } from '@/bills/registers/uniqueness'
import { subCategories } from '@/custom-qx-components/customSelectMaterialSmall'
import { fields, section } from '@/fields'
import { today } from '@/utils/dates'
import { patiently } from '@/utils/patiently'

/**
 * Resolves to a message when something is taken and to a falsy value when nothing is. An empty
 * name or code is skipped without a request.
 */
async function isTaken({ id, enterpriseName, enterpriseCreditCode, commercialType }: Supplier, opened: Supplier) {
  const name =
    enterpriseName && (await nameIsTaken({ enterpriseName, commercialType, id: id || 1 }, opened.enterpriseName))
  // Asked after the name's answer has arrived, so the two requests run one after the other.
  const code =
    enterpriseCreditCode &&
    (await creditCodeIsTaken({ enterpriseCreditCode, commercialType }, opened.enterpriseCreditCode))
  // With both taken, the user sees the message about the code; the one about the name appears once
  // the code is changed.
  return code || name
}

export default subPage<Supplier>('ContactUnitForm', {
  title: '往来单位信息',
  fixed: { commercialType: 2 },
  // The subcategory query follows the category on the record, and the registration date can't lie
  // after today.
  sections(company) {
    const f = fields(company)
    return [
      section('', [
        f.text('enterpriseName', '企业名称'),
        f.dict('commercialType', '商户类型', 'commercial_type', { readonly: true }),
        f.text('enterpriseCreditCode', '企业信用代码'),
        f.dict('enterpriseType', '企业类型', 'enterprise_type'),
        f.text('legalRepresentative', '法定代表人'),
        f.text('enterpriseAddress', '企业地址', { maxlength: 100 }),
        f.date('registerDate', '公司注册时间', { max: today() }),
        f.text('registerCapital', '注册资本(万)', { placeholder: '请输入注册资本(万)' }),
        f.text('bankAccountName', '收款账户名称'),
        ...bankFields(company),
        f.text('bankAccountNo', '银行账号', { maxlength: 32 }),
        f.text('companyWeb', '公司网址(非必填)', { placeholder: '请输入公司网址(非必填)' }),
        categoryField(company),
        f.pick('provisionSmall', '物料小类', subCategories, {
          multi: true,
          query: { parentId: company.provisionBroad },
        }),
        longText(company, 'mainBussiness', '合作业务'),
      ]),
    ]
  },
  check: (company, opened) => patiently(isTaken(company, opened)),
})
