/*
 * Declares two office bills, repairs and laptop purchases, each asking for twelve samples; both
 * pass the same nodes. What the samples say is taken from short lists by index and so repeats in a
 * pattern, while teams, people and sums come from `samples`. The laptops of a purchase are rows in
 * a table of their own, tied to it by `purchaseBillId`.
 */
import { area } from '../area'
import { administration, head, informed } from '../nodes'

const office = '/api/erp/workbench/article'

const nodes = [head, administration, informed]

const damages = [
  ['A3 彩色复印机', '三楼文印室，进纸时卡纸'],
  ['会议室投影仪', '第二会议室，画面偏色'],
  ['办公椅', '环评一部工位，气杆不能升降'],
  ['立式空调', '档案室，不制冷'],
]

/**
 * Rows are read by position, so their six texts must keep the order of the names in the
 * destructuring.
 */
const laptops = [
  ['轻薄商务本', '14 英寸', '8 核 3.2GHz', '16GB', '512GB', '银色'],
  ['移动图形工作站', '16 英寸', '14 核 4.6GHz', '32GB', '1TB', '黑色'],
].map(
  ([computerName, computerSize, computerCpu, computerInternalStorage, computerHardDiskCapacity, computerColor]) => ({
    computerName,
    computerSize,
    computerCpu,
    computerInternalStorage,
    computerHardDiskCapacity,
    computerColor,
    computerOthers: '含三年上门保修',
  }),
)

export default area({
  tables: {
    [`${office}/erpGoodsMaintenance`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'WPWX',
      // The index runs round the four damages: index 5 gets entry 1, the projector. Inside the
      // callback `head` is the bill's common fields and hides the imported node.
      rows: samples =>
        samples.bills(12, 'WPWX').map(({ applicant, billNo, head }, index) => ({
          ...head,
          billNo,
          bpmBizTitle: `${applicant.realname} - ${billNo}`,
          teamId: samples.accountingTeam().id,
          damageGoods: damages[index % damages.length][0],
          damageZone: damages[index % damages.length][1],
          remark: '',
          attachments: index % 2 ? '' : 'temp/损坏部位.jpg',
        })),
      bill: {
        name: '物品维修申请',
        type: 'administration',
        icon: 'tool',
        flow: 'onl_erp_goods_maintenance',
        form: '/pages/hr/ErpGoodsMaintenanceForm',
        detail: '/pages/synergy/erpGoodsMaintenanceList',
        nodes,
      },
    },
    [`${office}/erpComputerPurchase`]: {
      title: 'billNo',
      number: 'BJBCG',
      coded: { oldComputerProcessMode: 'old_computer_process_mode' },
      numeric: ['oldComputerProcessMode'],
      children: {
        detailList: { table: `${office}/erpComputerPurchaseDetail`, key: 'purchaseBillId', verbs: { allList: 'page' } },
      },
      // Fields that share a remainder belong together. Even bills list both laptops at 15,000 to
      // 18,000, odd ones just the second at 9,000 to 12,000. Index 2, 5, 8 … have mode '2' and
      // therefore neither a receiving team nor a person.
      rows: samples =>
        samples.bills(12, 'BJBCG').map(({ billNo, head }, index) => ({
          ...head,
          billNo,
          teamId: samples.accountingTeam().id,
          purchaseMoney: index % 2 ? samples.money(9000, 12_000) : samples.money(15_000, 18_000),
          purchaseDate: head.createTime.slice(0, 10),
          oldComputerProcessMode: index % 3 === 2 ? '2' : '1',
          receiveTeam: index % 3 === 2 ? '' : samples.accountingTeam().id,
          receivePeople: index % 3 === 2 ? '' : samples.of('/api/erpmng/sys/user').empId,
          remark: '原电脑已使用五年，运行预测模型过慢',
          attachments: 'temp/电脑发票.pdf,temp/购买记录.png',
          detailList: laptops.slice(index % 2),
        })),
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
  },
})
