/*
 * Lays out a supplier's record: who applied, the company's data, its contacts and its
 * qualification files. The view is built with billView and then wrapped by underUsualBar before
 * export.
 */
import { underUsualBar } from '@/bills/registers/look'
import { contactLines, fileGroups, subCategoryNames } from '@/bills/registers/parts'
import { qualifications, supplier } from '@/bills/registers/supplier'
import { billView, block, cards, lines } from '@/frames/detail'

const view = billView(supplier, {
  // subCategoryNames and fileGroups get the whole record to derive their content from, unlike the
  // rows that read one field. The contacts are passed showsAll, and the qualification block is
  // told not to fold.
  sections: record => [
    lines('基础信息', [
      ['申请部门', record.proposerDeptId_dictText],
      ['申请人', record.proposer_dictText],
      ['申请时间', record.createTime],
    ]),
    lines('往来单位信息', [
      ['企业名称', record.enterpriseName],
      ['商户类型', record.commercialType_dictText],
      ['企业信用代码', record.enterpriseCreditCode],
      ['企业类型', record.enterpriseType_dictText],
      ['法定代表人', record.legalRepresentative],
      ['企业地址', record.enterpriseAddress],
      ['公司注册时间', record.registerDate],
      ['注册资本', record.registerCapital],
      ['开户行', record.bankName],
      ['银行账号', record.bankAccountNo],
      ['公司网址', record.companyWeb],
      ['物料大类', record.provisionBroad_dictText],
      ['物料小类', subCategoryNames(record)],
      ['合作业务', record.mainBussiness],
    ]),
    cards('联系人信息', () => record.detailList, contactLines, { showsAll: true }),
    block('企业资质材料', fileGroups(record, qualifications), { folds: false }),
  ],
})

export default underUsualBar(view)
