/*
 * Describes warehouses and the three kinds of bills that concern them: transfers between teams,
 * requisitions and stock takes. Sample bills choose their warehouses from the warehouse table, so
 * its rows have to exist before theirs. Transfers and requisitions share linesOf for their
 * material lines, and both stock routes answer through stockFor. Those routes only compare amounts
 * with the stock figure and never change it.
 */
import { area, type Fields } from '../area'
import type { Db } from '../db'
import { asAtTheDesk, someMaterials } from '../materialSamples'
import { head as departmentHead, informed } from '../nodes'
import type { Samples } from '../samples'

const warehouses = '/api/erp/purchase/storehouse/erpStorehouseBase'
const stockTakes = '/api/erp/purchase/storehouse/erpPurchaseWarehouseCheckBill'
const transfers = '/api/erp/purchase/recipients/erpPurchaseCannibalize'
const requisitions = '/api/erp/purchase/recipients/erpPurchaseRecipients'

const nodes = [departmentHead, { name: '仓库管理员确认', role: 'administration' }, informed]

/**
 * Needs a team that owns a warehouse, because id is read straight from the match. Teams with tdlx
 * 1 are given none below.
 */
const warehouseOf = (samples: Samples, teamId: string) => samples.of(warehouses, row => row.department === teamId).id

/** Each warehouse holds the same number of every material. */
function stockFor(db: Db, warehouseId: string, wanted: number) {
  // A warehouse that isn't found counts as empty. Asking for exactly the stock is allowed: with 10
  // in stock, 10 passes and 11 is refused. An amount that is not a number is refused as well,
  // since NaN compares false.
  const stock = db.table(warehouses).get(warehouseId)?.stock ?? 0
  return wanted <= stock ? { isOk: true } : { isOk: false, message: `库存不足，当前库存为${stock}` }
}

/** Bills that are on their way were made at the desk or on the phone; drafts on the phone. */
function linesOf(samples: Samples, stage: unknown, own: () => Fields) {
  // Other stages keep the plain lines. own is called once per line, so random amounts differ
  // between lines, and its fields are spread last so that they win over those of the material.
  const isFromDesk = stage === 1 || stage === 'done'
  return someMaterials(samples).map(line => ({ ...(isFromDesk ? asAtTheDesk(samples, line) : line), ...own() }))
}

export default area({
  tables: {
    [warehouses]: {
      title: 'storehouseName',
      verbs: { queryByDepartment: 'list' },
      // Every team except those with tdlx 1 gets two warehouses, one with 50 of each material and
      // one with 10. The different limits let the stock check be tried both ways: 20 passes in the
      // first and fails in the second.
      rows: ({ db }) =>
        db
          .table('erpOmcTeamManager')
          .rows.filter(row => row.tdlx !== '1')
          .flatMap(team => [
            { storehouseName: `${team.aliasName}常用仓`, department: team.id, stock: 50 },
            { storehouseName: `${team.aliasName}项目仓`, department: team.id, stock: 10 },
          ]),
    },

    [transfers]: {
      verbs: { gainBillNo: 'number' },
      title: 'purchaseBill',
      children: { detailList: { table: `${transfers}Detail`, key: 'billId', verbs: { allList: 'list' } } },
      number: 'WZDB',
      rows: samples =>
        samples.bills(12, 'WZDB').map(({ billNo, head }) => {
          // The sending team is drawn first so that the receiving team can be chosen to differ
          // from it. The ranges for the two times, 1 to 3 and 4 to 6, don't overlap, which keeps
          // the receipt after the dispatch.
          const exportTeamId = samples.accountingTeam().id
          const foldTeamId = samples.of('erpOmcTeamManager', team => team.tdlx === '3' && team.id !== exportTeamId).id
          return {
            ...head,
            purchaseBill: billNo,
            applicant: head.proposerDeptId,
            purchaseUse: samples.pick(['枯水期集中采样，临时借调', '新项目部进场配备', '补足实验室安全库存']),
            remark: '',
            exportTeamId,
            exportTime: `${samples.ahead(head, 1, 3)} 09:00:00`,
            exportWarehouse: warehouseOf(samples, exportTeamId),
            foldTeamId,
            foldTime: `${samples.ahead(head, 4, 6)} 14:00:00`,
            foldWarehouse: warehouseOf(samples, foldTeamId),
            detailList: linesOf(samples, head.stage, () => ({ amount: samples.whole(1, 8), remark: '' })),
          }
        }),
      bill: {
        name: '物资调拨',
        type: 'purchase',
        icon: 'car',
        flow: 'onl_erp_purchase_cannibalize',
        form: '/pages/purchase/ErpPurchaseCannibalizeForm',
        detail: '/pages/synergy/erpPurchaseCannibalizeList',
        nodes,
      },
    },

    [requisitions]: {
      verbs: { gainBillNo: 'number' },
      title: 'purchaseBill',
      children: { detailList: { table: `${requisitions}Detail`, key: 'billId', verbs: { allList: 'list' } } },
      number: 'WPLY',
      rows: samples =>
        samples.bills(12, 'WPLY').map(({ billNo, head }) => {
          const teamId = samples.accountingTeam().id
          // The lines are made before the bill because the bill's warehouse depends on them.
          const lines: Fields[] = linesOf(samples, head.stage, () => ({
            recipientsNum: samples.whole(1, 10),
            remark: samples.pick(['现场采样', '新员工配备', '日常消耗']),
          }))
          // A warehouse is filled in only if the first line has a batchNum, so the list must not
          // be empty. Each line also repeats its materialBillId as materialBill.
          return {
            ...head,
            purchaseBill: billNo,
            departId: head.proposerDeptId,
            teamId,
            recipientWarehouse: lines[0].batchNum ? warehouseOf(samples, teamId) : '',
            remark: '',
            detailList: lines.map(line => ({ ...line, materialBill: line.materialBillId })),
          }
        }),
      bill: {
        name: '物品领用',
        type: 'purchase',
        icon: 'archive',
        flow: 'onl_erp_purchase_recipients',
        form: '/pages/synergy/ErpPurchaseRecipients',
        detail: '/pages/synergy/erpPurchaseRecipientsList',
        nodes,
      },
    },

    [stockTakes]: {
      title: 'billNo',
      coded: { adjustType: 'stock_adjust_type' },
      numeric: ['adjustType'],
      children: {
        detailList: {
          table: '/api/erp/purchase/storehouse/erpPurchaseWarehouseCheck',
          key: 'billId',
          renamed: { id: 'billId' },
          verbs: { getBillDetail: 'page' },
        },
      },
      // The index serves as the adjustType code: bill 0 is an unadjusted draft without an
      // adjustment date, bill 1 is done and adjusted on the day it was made. The stage set here
      // replaces the one that came with head.
      rows: samples =>
        samples.bills(2, 'PD').map(({ billNo, head }, index) => {
          const storehouseId = samples.of(warehouses).id
          // Only the first line differs from the books: 10 counted against 12 expected gives -2
          // and a remark. The other lines count 12 and give 0. All lines of a bill name the same
          // warehouse.
          return {
            ...head,
            billNo,
            employeeId: head.proposer,
            departmentId: head.proposerDeptId,
            checkDate: head.createTime.slice(0, 10),
            adjustType: String(index),
            adjustmentDate: index ? head.createTime.slice(0, 10) : '',
            stage: index ? 'done' : 0,
            detailList: someMaterials(samples).map((line, place) => ({
              ...asAtTheDesk(samples, line),
              storehouseId,
              unitPrice: line.referencePrice,
              warehouseNum: 12,
              checkNum: place ? 12 : 10,
              profitLossNum: place ? 0 : -2,
              checkRemark: place ? '' : '两件外借未登记',
            })),
          }
        }),
      bill: {
        name: '仓库盘点',
        type: 'purchase',
        flow: 'onl_erp_purchase_warehouse_check_bill',
        detail: '/pages/synergy/erpPurchaseWarehouseCheckBillList',
        nodes,
      },
    },
  },

  dictionaries: { stock_adjust_type: { 0: '未调整', 1: '已调整' } },

  menu: [{ group: '采购管理', title: '领用登记', page: '/pages/hr/ErpPurchaseRecipientsForm', icon: 'archive' }],

  routes: {
    // Query values arrive as text, so the amount is turned into a number before it is compared.
    [`GET ${transfers}/checkStock`]: ({ db, query }) => stockFor(db, query.storehouseId, Number(query.amount)),
    [`POST ${transfers}/checkErpPurchaseCannibalize`]({ db, body }) {
      // Totals are kept per material name, because a material may stand on several lines that each
      // fit but together exceed the stock. With 50 in stock, two lines of 30 pass at 30 and fail
      // at 60.
      const wanted = new Map<string, number>()
      for (const { materialName, amount } of body.detailList ?? []) {
        wanted.set(materialName, (wanted.get(materialName) ?? 0) + Number(amount))
        const answer = stockFor(db, body.exportWarehouse, wanted.get(materialName)!)
        // The first shortage ends the check and names its material; later lines are not looked at.
        // A bill without lines passes.
        if (!answer.isOk) return { ...answer, material: materialName }
      }
      return { isOk: true }
    },
  },
})
