import { area } from '../area'
import type { Samples } from '../samples'

const purchase = '/api/erp/purchase'
const procurement = `${purchase}/procurement/erpPurchase`
const stock = `${purchase}/recipients/erpPurchase`

const topCategory = (samples: Samples) => samples.of('erpMaterialCategory', row => !row.parentId).id

export default area({
  tables: {
    [`${purchase}/storehouse/erpStorehouseBase`]: {
      title: 'storehouseName',
      verbs: { queryByDepartment: 'list' },
      rows: ({ db }) =>
        db
          .table('erpOmcTeamManager')
          .rows.filter(row => row.tdlx !== '1')
          .flatMap(team =>
            ['常用仓', '项目仓'].map(name => ({ storehouseName: `${team.aliasName}${name}`, department: team.id })),
          ),
    },

    [`${procurement}ApplyForm`]: {
      verbs: { gainBillNo: 'number', allList: 'page' },
      title: 'purchaseBill',
      children: { detailList: { table: `${procurement}ApplyFormDetail`, key: 'billId' } },
      number: 'CG',
      rows: samples =>
        samples.bills(20, 'CG', 300).map(({ billNo, head }, index) => ({
          ...head,
          purchaseBill: billNo,
          teamId: samples.accountingTeam().id,
          projectId: samples.establishedProject().id,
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
      verbs: { gainBillNo: 'number', allList: 'page' },
      title: 'purchaseBill',
      children: { detailList: { table: `${procurement}ApplyInvitationDetail`, key: 'billId' } },
      number: 'ZB',
      rows: samples =>
        samples.bills(20, 'ZB', 300).map(({ billNo, head }, index) => ({
          ...head,
          purchaseBill: billNo,
          provisionBroad: topCategory(samples),
          invitationManner: samples.pick(['1', '2', '3']),
          projectId: samples.establishedProject().id,
          teamId: samples.accountingTeam().id,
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
      verbs: { listOnlyForPop: 'page', queryById: 'record' },
      title: 'purchaseBill',
      rows: samples =>
        samples.bills(16, 'DBYJ', 300).map(({ billNo, head: { stage: _, ...head } }) => ({
          ...head,
          purchaseBill: billNo,
          employeeId: head.proposer,
          departId: head.proposerDeptId,
          invitationId: samples.of(`${procurement}ApplyInvitation`).id,
          teamId: samples.accountingTeam().id,
        })),
    },
    [`${procurement}Calibration`]: {
      verbs: { gainBillNo: 'number', allList: 'page' },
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
          projectId: samples.establishedProject().id,
          teamId: samples.accountingTeam().id,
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
    [`${stock}Cannibalize`]: {
      verbs: { gainBillNo: 'number' },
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
      verbs: { gainBillNo: 'number' },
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

  dictionaries: { bidding_method: ['公开招标', '邀请招标', '询价'] },
  coded: { invitationManner: 'bidding_method' },
})
