/*
 * Keeps customers and suppliers in one table, told apart by `commercialType`, together with their
 * contacts and the routes of the supplier register. Sample rows alternate between the two kinds,
 * and their names, trades and audit states follow from the row index, so that names don't repeat.
 * A supplier added through the short route is informal and counts as audited at once; submitting
 * it makes it formal and sends it into the audit. The other routes change a single field or answer
 * whether a name or code is in use.
 */
import { refuse, say } from '../answers'
import { area, type Call, type Row } from '../area'
import type { Db } from '../db'
import { auditStates, needState, recordOf, registerRoutes } from '../register'

const suppliers = '/api/erp/purchase/supplier/erpPurchaseSupplier'
const contacts = '/api/erp/omc/customermanager/erpOmcCustomerManagerContact'

const towns = ['合肥', '芜湖', '南京', '杭州', '武汉', '郑州', '苏州', '宁波', '马鞍山', '常州']
const owners = [
  '市生态环境局',
  '高新投资集团有限公司',
  '水务集团有限公司',
  '新材料科技有限公司',
  '城市建设投资有限公司',
  '经济开发区管委会',
  '化工股份有限公司',
]
/** Each with what it sells. */
const sellers: Record<string, string> = {
  精密仪器有限公司: '检测仪器',
  劳保用品有限公司: '防护用品',
  环保设备有限公司: '采样器材',
  工程勘察有限公司: '测绘设备',
  检测技术服务有限公司: '化学试剂',
  办公用品有限公司: '电子设备',
  印务有限公司: '纸张耗材',
}

/**
 * Compared as a string, so that the code counts both as a number and as text.
 */
const isInformal = (supplier: Row) => String(supplier.officialType) === '0'

/** What the register knows of a supplier beyond a customer. An informal one has hardly any of it yet. */
function registered(db: Db, index: number, categoryName: string, isComplete: boolean) {
  const applicant = db
    .table('/api/erpmng/sys/user')
    .rows.find(user => user.username === (index % 3 ? 'luohaiyan' : 'zhoumin'))!
  // Categories with a parent are the subcategories. The trade's name must match one of them
  // exactly, since the parent is read from the result without a check; `offered` then takes every
  // subcategory under that parent.
  const subCategories = db.table('erpMaterialCategory').rows.filter(row => row.parentId)
  const { parentId } = subCategories.find(row => row.categoryName === categoryName)!
  const offered = subCategories.filter(row => row.parentId === parentId)
  // An incomplete supplier gets null for its representative, categories and certificates. The
  // excuse falls on rows 13, 41 and 69. Each leaves 6 when divided by 7, which is audit state 0,
  // so no approved supplier carries an excuse.
  return {
    proposer: applicant.empId,
    proposerDeptId: applicant.deptId,
    mainBussiness: `${categoryName}的供货与售后服务`,
    legalRepresentative: isComplete ? ['刘志强', '吴晓燕', '高建华'][index % 3] : null,
    provisionBroad: isComplete ? parentId : null,
    provisionSmall: isComplete ? offered.map(row => row.id).join(',') : null,
    companyWeb: null,
    bussinessLicense: isComplete ? 'upload/营业执照_1730000000001.jpg' : null,
    supplierCertification: isComplete ? 'upload/质量管理体系认证证书_1730000000002.pdf' : null,
    rejectExcuse: index % 28 === 13 ? '营业执照已过期，请上传最新版本' : null,
  }
}

/**
 * Answers with the strings '1' and '0'. The match is exact and within one `commercialType`, so a
 * customer and a supplier may have the same name.
 */
const isTaken =
  (field: string) =>
  ({ db, query }: Call) =>
    db
      .table(suppliers)
      .rows.some(row => row[field] === query[field] && String(row.commercialType) === query.commercialType)
      ? '1'
      : '0'

/**
 * The routes of the register are spread first, so an entry written below them with the same key
 * would win. In the dictionaries, lists stand for codes that count from 1, and official types have
 * keys because theirs begin at 0.
 */
export default area({
  tables: {
    // Counterparties of all kinds: 1 customers, 2 suppliers.
    [suppliers]: {
      verbs: { list: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'enterpriseName',
      children: { detailList: { table: contacts, key: 'mainId' } },
      coded: { auditStatus: 'register_audit_status' },
      // Turns the comma-separated category ids into titles in the same order. Null and an empty
      // string both give null.
      derive: ({ provisionSmall }, db) => ({
        provisionSmallRel:
          provisionSmall
            ?.split(',')
            .map((id: string) => db.titleOf(id))
            .join(',') || null,
      }),
      rows: samples =>
        samples.times(84, 900).map((createTime, index) => {
          // Even rows are customers, odd rows suppliers, which makes 42 of each.
          const isCustomer = index % 2 === 0
          const kinds = isCustomer ? owners : Object.keys(sellers)
          // Halving the index moves the trade on by one with each pair of rows: rows 0 and 1 take
          // the first entry of their lists, rows 2 and 3 the second. Taking the bare index would
          // skip entries, as each kind sees just even or odd numbers.
          const kind = kinds[Math.floor(index / 2) % kinds.length]
          // Customers are in the first six towns, where the projects lie.
          const town = towns[isCustomer ? (index / 2) % 6 : index % towns.length]
          // From here on towns and trades repeat, and the register takes a supplier's name once.
          const branch = !isCustomer && index >= towns.length * kinds.length ? '第二分公司' : ''
          const enterpriseName = `${town}${kind}${branch}`
          // The oldest two of each trade are formal, so that every material has its dealers.
          const officialType = isCustomer ? '1' : samples.pick(index < 56 ? ['0', '0', '1'] : ['1'])
          // Customers are always at 2. Of suppliers, the remainder by 7 decides: 0 to 4 gives 2, 5
          // gives 1 and 6 gives 0, so row 5 waits in the audit and row 13 is still open.
          const auditStatus = isCustomer || index % 7 < 5 ? 2 : index % 7 === 5 ? 1 : 0
          // Only an informal supplier at state 2 is left incomplete: one that is formal, or at
          // state 0 or 1, has its papers filled in. Customers get none of these fields.
          return {
            ...(!isCustomer && registered(samples.db, index, sellers[kind], officialType === '1' || auditStatus !== 2)),
            createTime,
            enterpriseName,
            commercialType: isCustomer ? '1' : '2',
            officialType,
            auditStatus,
            cooperationNum: index % 5,
            enterpriseCreditCode: samples.creditCode(),
            enterpriseAddress: `${town}市创新大道 ${samples.whole(1, 999)} 号`,
            enterpriseType: samples.pick(enterpriseName.includes('公司') ? ['1', '2'] : ['3']),
            registerDate: samples.date(-5000, -800),
            registerCapital: samples.pick([100, 500, 1000, 5000]),
            creditRating: samples.pick(['A', 'B', 'C']),
            bankName:
              samples.pick(['中国工商银行', '中国建设银行', '徽商银行', '招商银行']) +
              samples.pick(['城东支行', '科技支行', '开发区支行']),
            bankAccountName: enterpriseName,
            bankAccountNo: samples.bankCard(),
            cnapsCode: samples.of('erpFinanceKingdeeBaseBank').id,
          }
        }),
    },
    [contacts]: {
      verbs: { allList: 'list', queryById: 'record' },
      title: 'lxr',
      // Two different contacts for each company, customers included, tied by `mainId`. The
      // companies must exist before these rows are made.
      rows: samples =>
        samples.db
          .table(suppliers)
          .rows.flatMap(company =>
            samples
              .some(['赵经理', '钱主任', '孙工', '李科长', '周总'], 2)
              .map(lxr => ({ mainId: company.id, lxr, lxfs: samples.phone(), delFlag: 0 })),
          ),
    },
  },

  routes: {
    ...registerRoutes(suppliers, { own: () => ({ officialType: '1', cooperationNum: 0 }), staysOpen: isInformal }),
    // Wraps the name in asterisks to match any part of it: 仪器 becomes *仪器*. An empty name is
    // passed on as it is, without asterisks.
    [`GET ${suppliers}/list2`]: ({ db, query }) =>
      db.table(suppliers).page({ ...query, enterpriseName: query.enterpriseName && `*${query.enterpriseName}*` }),
    [`GET ${suppliers}/queryByEnterpriseName`]: isTaken('enterpriseName'),
    [`GET ${suppliers}/queryByEnterpriseCreditCode`]: isTaken('enterpriseCreditCode'),
    // The contact check comes before anything is stored. The fixed fields follow the body, so a
    // caller can't choose the type or audit state.
    [`POST ${suppliers}/addSupplier`]: ({ db, body }) => {
      if (!body.detailList?.length) refuse('联系人不能为空！')
      db.table(suppliers).add({ ...body, officialType: '0', cooperationNum: 0, auditStatus: 2 })
      return say('添加成功！')
    },
    // An informal supplier already stands at state 2, so it skips the demand for state 0 that
    // holds for a formal one. The check has to come before the assignment, which overwrites both
    // the type and the state it reads.
    [`GET ${suppliers}/supplierSubmit`]: call => {
      const supplier = recordOf(suppliers, call)
      if (!isInformal(supplier)) needState(supplier, 0)
      Object.assign(supplier, { officialType: '1', auditStatus: 1 })
      return say('')
    },
    // Writes the excuse alone and leaves the audit state as it was.
    [`PUT ${suppliers}/updateRejectExcuseOne`]: call => {
      recordOf(suppliers, call).rejectExcuse = call.body.rejectExcuse
      return say('编辑成功！')
    },
    [`PUT ${suppliers}/editCreditRating`]: call => {
      recordOf(suppliers, call).creditRating = call.body.creditRating
      return say('授信成功！')
    },
  },

  menu: [
    { group: '采购管理', title: '供应商管理', page: '/pages/purchase/ErpPurchaseSupplierList', icon: 'personnel' },
  ],

  dictionaries: {
    register_audit_status: auditStates,
    commercial_type: ['客户', '供应商'],
    official_type: { 0: '非正式供应商', 1: '正式供应商' },
    enterprise_type: ['有限责任公司', '股份有限公司', '事业单位'],
    credit_rating: { A: 'A 级', B: 'B 级', C: 'C 级' },
  },
  coded: {
    commercialType: 'commercial_type',
    officialType: 'official_type',
    enterpriseType: 'enterprise_type',
    creditRating: 'credit_rating',
  },
})
