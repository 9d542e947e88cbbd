import { area } from '../area'
import { head, informed } from '../nodes'

const office = '/api/erp/workbench/article'
const seal = '/api/erp/administration/seal'
const seals = `${seal}/erpSealCertificateFileManage`

const nodes = [head, { name: '行政审批', role: 'administration' }, informed]

export default area({
  tables: {
    '/api/erp/erpcarusing/erpCarUsing': {
      title: 'billNo',
      number: 'YC',
      bill: {
        name: '车辆使用申请',
        type: 'administration',
        icon: 'car',
        flow: 'onl_erp_car_using',
        form: '/pages/hr/CarUserInfoForm',
        detail: '/pages/synergy/erpCarUsingList',
        nodes: [
          nodes[0],
          { name: '行政派车', role: 'administration', page: '/pages/synergy/erpCarUsingListBack' },
          nodes[2],
        ],
      },
    },
    '/api/erp/carmaintenance/erpCarMaintenance': {
      title: 'billNo',
      number: 'CLWX',
      children: {
        erpCarMaintenanceDetailsList: {
          table: '/api/erp/erpcarmaintenancedetails/erpCarMaintenanceDetails',
          key: 'maintenanceId',
        },
      },
      bill: {
        name: '车辆维修保养',
        type: 'administration',
        icon: 'tool',
        flow: 'dev_erp_car_maintenance_001',
        form: '/pages/synergy/erpCarMaintenance',
        detail: '/pages/synergy/erpCarMaintenanceList',
        nodes,
      },
    },
    [`${office}/erpCarSubsidy`]: {
      title: 'billNo',
      number: 'CLBT',
      bill: {
        name: '车辆补贴申请',
        type: 'administration',
        icon: 'car',
        flow: 'onl_erp_car_subsidy',
        form: '/pages/synergy/ErpCarSubsidy',
        detail: '/pages/synergy/ErpCarSubsidyList',
        nodes,
      },
    },
    [`${office}/erpGoodsMaintenance`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'WPWX',
      bill: {
        name: '物品维修申请',
        type: 'administration',
        icon: 'tool',
        flow: 'onl_erp_goods_maintenance',
        form: '/pages/synergy/ErpGoodsMaintenance',
        detail: '/pages/synergy/erpGoodsMaintenanceList',
        nodes,
      },
    },
    [`${office}/erpComputerPurchase`]: {
      title: 'billNo',
      number: 'BJB',
      children: { detailList: { table: `${office}/erpComputerPurchaseDetail`, key: 'purchaseBillId' } },
      bill: {
        name: '笔记本采购',
        type: 'administration',
        icon: 'purchase',
        flow: 'onl_erp_computer_purchase',
        form: '/pages/synergy/ErpComputerPurchase',
        detail: '/pages/synergy/ErpComputerPurchaseList',
        nodes,
      },
    },
    [`${seal}/erpSealUsageInformation`]: {
      verbs: { queryByIdNew: 'record' },
      numeric: ['isTend', 'lendYn'],
      title: 'billNo',
      number: 'YZSY',
      bill: {
        name: '印章使用申请',
        type: 'administration',
        icon: 'seal',
        flow: 'dev_erp_seal_usage_information_001',
        form: '/pages/seal/ErpSealCertificationUseRecordList',
        detail: '/pages/synergy/certificationUseRecord',
        nodes,
      },
    },
    [`${seal}/erpSealQualificationAuthorizationAudit`]: {
      title: 'billNo',
      number: 'YZSQ',
      bill: {
        name: '印章授权审核',
        type: 'administration',
        icon: 'seal',
        flow: 'dev_erp_seal_qualification_authorization_audit_001',
        form: '/pages/seal/ErpSealQualificationAuthorizationAuditList',
        detail: '/pages/synergy/sealQualification',
        nodes,
      },
    },
    [seals]: {
      verbs: { list1: 'page' },
      title: 'name',
      rows: samples =>
        samples.db.table('erpCompanyFiles').rows.flatMap((company, place) =>
          ['公章', '合同专用章', '财务专用章', '法定代表人章', '报告专用章'].map((name, index) => {
            const keeper = samples.of('/api/erpmng/sys/user', user => ['A01A03', 'A01A05'].includes(user.orgCode))
            return {
              sealQualificationId: `YZ${String(place + 1).padStart(2, '0')}${index + 1}`,
              name: `${company.fileName}${name}`,
              sealType: String(index + 1),
              sealCompany: company.id,
              handlerId: keeper.empId,
              handlerDeptId: keeper.deptId,
              sealCertificationUseScope: ['对外行文', '签订合同', '银行及税务', '银行及工商', '技术报告'][index],
            }
          }),
        ),
    },
  },

  menu: [
    { group: '行政管理', title: '会议室预约', page: '/pages/meeting/erpMeetingReservation', icon: 'meeting' },
    { group: '行政管理', title: '资产盘点', page: '资产盘点', icon: 'audit' },
  ],

  dictionaries: { yzlx_type: ['公章', '合同专用章', '财务专用章', '法定代表人章', '报告专用章'] },
  coded: { sealType: 'yzlx_type' },

  routes: {
    /** The seals that a bill has chosen; the cards show keeper and department as they come. */
    [`GET ${seal}/erpSealCertificationChangeRecord/queryByIds2`]: ({ db, query }) =>
      db
        .table(seals)
        .some(query.ids)
        .map(row => ({ ...row, handlerId: db.titleOf(row.handlerId), handlerDeptId: db.titleOf(row.handlerDeptId) })),
  },
})
