/*
 * Shows one supplier with its company data, contacts and qualification files, and lets a user
 * edit, submit or delete it. Each of the three blocks has an edit button that opens its own sub
 * page through askSubPage. The page is built from its opening parameters, because isProPayContract
 * selects the submit request. Submitting needs both the fields named in required and at least one
 * contact.
 */
import { h } from 'vue'
import { erpPurchaseSupplierApi as api } from '@/api/registers'
import { askSubPage } from '@/bills/registers/askSubPage'
import { categoryName, contactLines, fileGroups, subCategoryNames } from '@/bills/registers/parts'
import { summaryPage } from '@/bills/registers/summary'
import { qualifications, supplier, type Supplier } from '@/bills/registers/supplier'
import { customSelectDepart, customSelectPerson } from '@/custom-qx-components/plainNames'
import { assign } from '@/fields'
import { block, cards, coded, lines } from '@/frames/detail'
import { getUserInfo } from '@/store'
import { now } from '@/utils/dates'

/**
 * Copies the record without its contact list and leaves the record itself as it is. The contacts
 * have their own sub page, so the other two don't receive them.
 */
const withoutContacts = ({ detailList: _, ...company }: Supplier) => company

const editCompany = (record: Supplier) => askSubPage('ContactUnitForm', withoutContacts(record))

/**
 * The list of files travels as JSON text. No uploadImage is sent, so CompanyDataForm offers file
 * fields instead of pictures.
 */
const editFiles = (record: Supplier) =>
  askSubPage('CompanyDataForm', withoutContacts(record), {
    companyData: JSON.stringify(qualifications),
    title: '企业资质材料',
  })

/**
 * The sub page works on the bare list, so its answer is wrapped under the field's name again. A
 * missing answer is passed on unwrapped and so can't overwrite the contacts. An empty array counts
 * as an answer: it gives { detailList: [] }, and lacks then asks for a contact.
 */
async function editContacts(record: Supplier) {
  const detailList = await askSubPage('ContactsForm', record.detailList)
  return detailList && { detailList }
}

/**
 * The parameter can be absent; it is turned into true or false at the end, and a truthy one
 * selects supplierSubmit.
 */
export default summaryPage<Supplier>(({ isProPayContract }) => ({
  title: '供应商管理',
  kind: supplier,
  // Whoever opens a supplier applies for it, a stored one too.
  onOpen: record =>
    assign(record, { proposer: getUserInfo().empId, proposerDeptId: getUserInfo().deptId, createTime: now() }),
  // The reject reason appears just when the record has one. The contact hint depends on
  // showsHints, so the empty list can be shown without it.
  sections: (record, { asked, editButton, showsHints }) => [
    lines('基础信息', [
      ['申请部门', h(customSelectDepart, { value: record.proposerDeptId, disabled: true })],
      ['申请人', h(customSelectPerson, { value: record.proposer, disabled: true })],
      ['申请时间', record.createTime],
    ]),
    lines(
      '往来单位信息',
      [
        asked('请输入', '企业名称', 'enterpriseName'),
        asked('请输入', '商户类型', 'commercialType', coded(record.commercialType, 'commercial_type')),
        asked('请输入', '企业信用代码', 'enterpriseCreditCode'),
        asked('请选择', '企业类型', 'enterpriseType', coded(record.enterpriseType, 'enterprise_type')),
        asked('请输入', '法定代表人', 'legalRepresentative'),
        asked('请输入', '企业地址', 'enterpriseAddress'),
        asked('请选择', '公司注册时间', 'registerDate'),
        asked('请输入', '注册资本', 'registerCapital'),
        asked('请输入', '收款账户名称', 'bankAccountName'),
        asked('请选择', '开户行联行号', 'cnapsCode'),
        asked('请输入', '开户行', 'bankName'),
        asked('请输入', '银行账号', 'bankAccountNo'),
        ['公司网址', record.companyWeb],
        asked('请选择', '物料大类', 'provisionBroad', categoryName(record)),
        asked('请选择', '物料小类', 'provisionSmall', subCategoryNames(record)),
        asked('请输入', '合作业务', 'mainBussiness'),
      ],
      { handler: editButton(() => editCompany(record)) },
    ),
    cards('联系人信息', () => record.detailList, contactLines, {
      showsAll: true,
      emptyText: showsHints && '请添加联系人信息',
      handler: editButton(() => editContacts(record)),
    }),
    block('企业资质材料', fileGroups(record, qualifications), {
      folds: false,
      handler: editButton(() => editFiles(record)),
    }),
    record.rejectExcuse &&
      block('驳回理由', h('p', { class: 'register__reason' }, record.rejectExcuse), { tab: false }),
  ],
  // A list needs its own test, since required names plain fields: no contact gives the message,
  // one contact gives false.
  lacks: record => !record.detailList.length && '请添加联系人信息！',
  required: [
    'proposerDeptId',
    'proposer',
    'createTime',
    'enterpriseName',
    'commercialType',
    'enterpriseCreditCode',
    'enterpriseType',
    'legalRepresentative',
    'enterpriseAddress',
    'registerDate',
    'registerCapital',
    'bankName',
    'bankAccountNo',
    'provisionBroad',
    'provisionSmall',
    'mainBussiness',
  ],
  rights: {
    saveBar: 'erpPurchaseSupplier:submit',
    edit: 'erpPurchaseSupplier:edit',
    submit: 'erpPurchaseSupplier:submit',
  },
  submit: isProPayContract ? api.supplierSubmit : api.submit,
  deleteData: api.deleteData,
  returnsToViewing: true,
  isProPayContract: !!isProPayContract,
}))
