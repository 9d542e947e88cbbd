import { area } from '../area'
import type { Samples } from '../samples'

const purchase = '/api/erp/purchase'
const suppliers = `${purchase}/supplier/erpPurchaseSupplier`
const procurement = `${purchase}/procurement/erpPurchase`
const stock = `${purchase}/recipients/erpPurchase`
const categories = `${purchase}/material/erpMaterialCategory`
const materials = `${purchase}/material/erpMaterial`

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

const goods: Record<string, [string, string, string, string, number][]> = {
  '实验耗材/采样器材': [
    ['聚乙烯采样瓶', '海蓝', '500mL', '个', 4.5],
    ['不锈钢采水器', '海蓝', '2.5L', '台', 680],
    ['大气采样滤膜', '清源', '90mm', '盒', 260],
  ],
  '实验耗材/化学试剂': [
    ['硫酸（优级纯）', '国试', '500mL', '瓶', 38],
    ['重铬酸钾标准溶液', '国试', '100mL', '瓶', 126],
  ],
  '仪器设备/检测仪器': [
    ['便携式多参数水质仪', '清源', 'MP-600', '台', 28600],
    ['声级计', '安声', 'AS-5688', '台', 5200],
    ['pH 计', '清源', 'PH-30', '台', 1850],
  ],
  '仪器设备/测绘设备': [
    ['手持定位仪', '北图', 'G130', '台', 2380],
    ['激光测距仪', '北图', 'L50', '台', 460],
  ],
  '办公用品/纸张耗材': [
    ['复印纸', '晨光', 'A4 70g', '箱', 118],
    ['硒鼓', '金格', 'TL-410', '支', 265],
  ],
  '办公用品/电子设备': [
    ['笔记本电脑', '启航', '14 寸', '台', 6299],
    ['移动硬盘', '启航', '2TB', '个', 489],
  ],
  '劳保用品/防护用品': [
    ['反光背心', '安途', '均码', '件', 32],
    ['防毒面具', '安途', '全面罩', '个', 215],
  ],
}

const accountingTeam = (samples: Samples) => samples.of('erpOmcTeamManager', row => row.tdlx === '3')
const established = (samples: Samples) => samples.of('erpOmcProject', row => row.status === '2')
const topCategory = (samples: Samples) => samples.of(categories, row => !row.parentId).id

export default area({
  tables: {
    // Counterparties of all kinds: 1 customers, 2 suppliers.
    [suppliers]: {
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
    [categories]: {
      title: 'categoryName',
      rows: () => {
        const tops = [...new Set(Object.keys(goods).map(path => path.split('/')[0]))]
        const idOf = (name: string) => `1000000000000020${String(tops.indexOf(name) + 100)}`
        return [
          ...tops.map(categoryName => ({ id: idOf(categoryName), categoryName, parentId: '' })),
          ...Object.keys(goods).map(path => ({ categoryName: path.split('/')[1], parentId: idOf(path.split('/')[0]) })),
        ]
      },
    },
    [materials]: {
      title: 'materialName',
      search: ['materialName'],
      rows: samples => {
        const small = samples.db.table(categories).rows
        return Object.entries(goods).flatMap(([path, list]) => {
          const category = small.find(row => row.categoryName === path.split('/')[1])!
          return list.map(([materialName, brand, specification, unit, referencePrice], index) => ({
            materialBill: `WL${category.id.slice(-4)}${String(index + 1).padStart(3, '0')}`,
            materialName,
            brand,
            specification,
            unit: String(['个', '台', '盒', '瓶', '箱', '支', '件'].indexOf(unit) + 1),
            referencePrice,
            provisionBroad: category.parentId,
            provisionSmall: category.id,
            auditStatus: 2,
            attachment:
              index % 2 ? '' : `upload/${materialName}_1730000000001.jpg,upload/${materialName}_1730000000002.jpg`,
          }))
        })
      },
    },
    [`${purchase}/storehouse/erpStorehouseBase`]: {
      title: 'storehouseName',
      answers: { queryByDepartment: 'list' },
      rows: ({ db }) =>
        db
          .table('erpOmcTeamManager')
          .rows.filter(row => row.tdlx !== '1')
          .flatMap(team =>
            ['常用仓', '项目仓'].map(name => ({ storehouseName: `${team.aliasName}${name}`, department: team.id })),
          ),
    },

    [`${procurement}ApplyForm`]: {
      title: 'purchaseBill',
      children: { detailList: { table: `${procurement}ApplyFormDetail`, key: 'billId' } },
      number: 'CG',
      rows: samples =>
        samples.bills(20, 'CG', 300).map(({ billNo, head }, index) => ({
          ...head,
          purchaseBill: billNo,
          teamId: accountingTeam(samples).id,
          projectId: established(samples).id,
          expectUseTime: samples.date(5, 40),
          purchaseReason: samples.pick(['现场采样需要', '实验室补充耗材', '办公设备更新']),
          stage: index % 3 ? 'done' : head.stage,
        })),
      bill: {
        name: '采购申请',
        type: 'purchase',
        flow: 'dev_erp_purchase_apply_form_001',
        form: '/pages/purchase/ErpPurchaseApplyForm',
        detail: '/pages/synergy/erpPurchaseApplyFormList',
      },
    },
    [`${procurement}ApplyInvitation`]: {
      title: 'purchaseBill',
      children: { detailList: { table: `${procurement}ApplyInvitationDetail`, key: 'billId' } },
      number: 'ZB',
      rows: samples =>
        samples.bills(20, 'ZB', 300).map(({ billNo, head }, index) => ({
          ...head,
          purchaseBill: billNo,
          provisionBroad: topCategory(samples),
          invitationManner: samples.pick(['1', '2', '3']),
          projectId: established(samples).id,
          teamId: accountingTeam(samples).id,
          expectUseTime: samples.date(10, 60),
          stage: index % 3 ? 'done' : head.stage,
        })),
      bill: {
        name: '招标采购申请',
        type: 'purchase',
        icon: 'tender',
        flow: 'onl_erp_purchase_apply_invitation',
        form: '/pages/purchase/ErpPurchaseApplyInvitationForm',
        detail: '/pages/synergy/erpPurchaseApplyInvitationList',
      },
    },
    [`${procurement}CalibrationOpinion`]: {
      title: 'purchaseBill',
      rows: samples =>
        samples.bills(16, 'DBYJ', 300).map(({ billNo, head: { stage: _, ...head } }) => ({
          ...head,
          purchaseBill: billNo,
          employeeId: head.proposer,
          departId: head.proposerDeptId,
          invitationId: samples.of(`${procurement}ApplyInvitation`).id,
          teamId: accountingTeam(samples).id,
        })),
    },
    [`${procurement}Calibration`]: {
      title: 'purchaseBill',
      children: {
        detailList: { table: `${procurement}CalibrationDetail`, key: 'billId' },
        unitList: { table: `${procurement}CalibrationUnit`, key: 'billId' },
      },
      number: 'DB',
      rows: samples =>
        samples.bills(18, 'DB', 300).map(({ billNo, head }, index) => ({
          ...head,
          purchaseBill: billNo,
          employeeId: head.proposer,
          departId: head.proposerDeptId,
          projectId: established(samples).id,
          teamId: accountingTeam(samples).id,
          calibrationTime: samples.date(-60, -5),
          supplyTime: `${samples.whole(10, 60)} 天`,
          budget: samples.money(10_000, 400_000),
          billStatus: samples.pick(['1', '2']),
          stage: index % 3 ? 'done' : head.stage,
        })),
      bill: {
        name: '定标结果确认',
        type: 'purchase',
        icon: 'tender',
        flow: 'onl_erp_purchase_calibration',
        form: '/pages/purchase/ErpPurchaseCalibrationForm',
        detail: '/pages/synergy/erpPurchaseCalibrationList',
      },
    },
    [`${purchase}/contract/erpPurchaseContract`]: {
      title: 'purchaseBill',
      number: 'CGHT',
      rows: samples =>
        samples.bills(18, 'CGHT', 300).map(({ billNo, head }, index) => {
          const team = accountingTeam(samples)
          return {
            ...head,
            purchaseBill: billNo,
            teamId: team.id,
            supplyCompanName: samples.of(suppliers, row => row.commercialType === '2').id,
            demandCompanName: team.belongCompanyId.split(',')[0],
            signingDate: samples.date(-200, -20),
            totalAmount: samples.money(8000, 500_000),
            taxRate: samples.pick([3, 6, 9, 13]),
            deliveryTime: `${samples.whole(7, 45)} 天`,
            contractStatus: samples.pick(['1', '2']),
            stage: index % 3 ? 'done' : head.stage,
          }
        }),
      bill: {
        name: '非项目付款合同',
        type: 'contract',
        flow: 'dev_erp_purchase_contract_001',
        form: '/pages/contract/ErpPurchaseContractForm',
        detail: '/pages/synergy/erpPurchaseContractList',
        nodes: [
          { name: '部门负责人审批', role: 'head' },
          { name: '团队核算会计审核', role: 'accountant', page: '/pages/synergy/ErpPurchaseContractFormBack' },
          { name: '知会相关人员', role: 'informed', cc: true },
        ],
      },
    },
    [`${stock}Cannibalize`]: {
      title: 'billNo',
      children: { detailList: { table: `${stock}CannibalizeDetail`, key: 'billId' } },
      number: 'DBD',
      bill: {
        name: '物资调拨',
        type: 'purchase',
        icon: 'car',
        flow: 'onl_erp_purchase_cannibalize',
        form: '/pages/purchase/ErpPurchaseCannibalizeForm',
        detail: '/pages/synergy/erpPurchaseCannibalizeList',
      },
    },
    [`${stock}Recipients`]: {
      title: 'billNo',
      children: { detailList: { table: `${stock}RecipientsDetail`, key: 'billId' } },
      number: 'LY',
      bill: {
        name: '物品领用',
        type: 'purchase',
        icon: 'archive',
        flow: 'onl_erp_purchase_recipients',
        form: '/pages/synergy/ErpPurchaseRecipients',
        detail: '/pages/synergy/erpPurchaseRecipientsList',
      },
    },
  },

  menu: [
    { group: '采购管理', title: '供应商管理', page: '/pages/purchase/ErpPurchaseSupplierList', icon: 'personnel' },
    { group: '采购管理', title: '物料管理', page: '/pages/purchase/ErpMaterialList', icon: 'archive' },
  ],

  dictionaries: {
    commercial_type: ['客户', '供应商'],
    official_type: { 0: '非正式供应商', 1: '正式供应商' },
    enterprise_type: ['有限责任公司', '股份有限公司', '事业单位'],
    credit_rating: { A: 'A 级', B: 'B 级', C: 'C 级' },
    unit_type: ['个', '台', '盒', '瓶', '箱', '支', '件'],
    bidding_method: ['公开招标', '邀请招标', '询价'],
    purchase_contract_status: ['履行中', '已完成'],
  },
  coded: {
    commercialType: 'commercial_type',
    officialType: 'official_type',
    enterpriseType: 'enterprise_type',
    creditRating: 'credit_rating',
    unit: 'unit_type',
    invitationManner: 'bidding_method',
    contractStatus: 'purchase_contract_status',
  },

  routes: {
    [`GET ${categories}/queryAllParent`]: ({ db }) => db.table(categories).rows.filter(row => !row.parentId),
    [`GET ${categories}/queryChildrenByParentId`]: ({ db, query }) =>
      db.table(categories).rows.filter(row => row.parentId && row.parentId === query.parentId),
  },
})
