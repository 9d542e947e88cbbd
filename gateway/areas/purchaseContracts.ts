import { area } from '../area'
import { head, informed } from '../nodes'

const contracts = '/api/erp/purchase/contract/erpPurchaseContract'

export default area({
  tables: {
    [contracts]: {
      verbs: { gainBillNo: 'number', allList: 'page' },
      title: 'purchaseBill',
      number: 'CGHT',
      rows: samples =>
        samples.bills(18, 'CGHT', 300).map(({ billNo, head }, index) => {
          const team = samples.accountingTeam()
          return {
            ...head,
            purchaseBill: billNo,
            teamId: team.id,
            supplyCompanName: samples.of('erpPurchaseSupplier', row => row.commercialType === '2').id,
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
          head,
          { name: '团队核算会计审核', role: 'accountant', page: '/pages/synergy/ErpPurchaseContractFormBack' },
          informed,
        ],
      },
    },
  },

  dictionaries: { purchase_contract_status: ['履行中', '已完成'] },
  coded: { contractStatus: 'purchase_contract_status' },
})
