import { area } from '../area'

const suppliers = '/api/erp/purchase/supplier/erpPurchaseSupplier'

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
const sellers = [
  '精密仪器有限公司',
  '劳务服务有限公司',
  '环保设备有限公司',
  '工程勘察有限公司',
  '检测技术服务有限公司',
  '办公用品有限公司',
  '印务有限公司',
]

export default area({
  tables: {
    // Counterparties of all kinds: 1 customers, 2 suppliers.
    [suppliers]: {
      verbs: { list: 'page', queryById: 'record', queryByIds: 'records', add: 'add', edit: 'edit', delete: 'delete' },
      title: 'enterpriseName',
      rows: samples =>
        samples.times(84, 900).map((createTime, index) => {
          const isCustomer = index % 2 === 0
          const kinds = isCustomer ? owners : sellers
          const enterpriseName = `${towns[index % towns.length]}${kinds[Math.floor(index / 2) % kinds.length]}`
          return {
            createTime,
            enterpriseName,
            commercialType: isCustomer ? '1' : '2',
            officialType: isCustomer ? '1' : samples.pick(['0', '0', '1']),
            auditStatus: isCustomer || index % 7 < 5 ? 2 : index % 7 === 5 ? 1 : 0,
            cooperationNum: index % 5,
            enterpriseCreditCode: samples.creditCode(),
            enterpriseAddress: `${towns[index % towns.length]}市创新大道 ${samples.whole(1, 999)} 号`,
            enterpriseType: samples.pick(['1', '2', '3']),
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
    '/api/erp/omc/customermanager/erpOmcCustomerManagerContact': {
      verbs: { queryById: 'record' },
      title: 'lxr',
      rows: samples =>
        samples.db
          .table(suppliers)
          .rows.flatMap(company =>
            samples
              .some(['赵经理', '钱主任', '孙工', '李科长', '周总'], 2)
              .map(lxr => ({ mainId: company.id, lxr, lxdh: samples.phone(), delFlag: 0 })),
          ),
    },
  },

  menu: [
    { group: '采购管理', title: '供应商管理', page: '/pages/purchase/ErpPurchaseSupplierList', icon: 'personnel' },
  ],

  dictionaries: {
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
