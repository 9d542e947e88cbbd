/*
 * Sets up the purchase contract area: its tables with sample rows, an approval bill, a dictionary
 * and one extra route. Each sample contract starts from an earlier procurement bill, whose
 * material lines decide its name, supplier, goods, total and payments, so these agree with one
 * another. A calibration holds its materials two links away, and the route that looks them up
 * shares that step with the samples. The checklist rows are built separately, straight from the
 * material table.
 */
import dayjs from 'dayjs'
import { area, type Fields, type Row } from '../area'
import type { Db } from '../db'
import { dealersIn } from '../materialSamples'
import { head, informed } from '../nodes'
import { picked } from '../picked'
import type { Samples } from '../samples'

const contracts = '/api/erp/purchase/contract/erpPurchaseContract'
const procurement = '/api/erp/purchase/procurement/erpPurchase'

const names = ['采购合同', '年度供货合同', '定点采购合同', '补充采购合同']
const linkedTables = ['Calibration', 'ApplyForm', 'ApplyInvitation']

/**
 * A contract takes one of these as a whole, so its seal fields agree: no seal, an offline one, or
 * an online one that names a signer for both sides. The first has no signSealWay, so the map
 * leaves it as it is and adds seal type, count and file to the other two.
 */
const sealings: Fields[] = [
  { isUseSeal: '0' },
  { isUseSeal: '1', signSealWay: 'offline', isSignSeal: '0' },
  {
    isUseSeal: '1',
    signSealWay: 'online',
    isSignSeal: '1',
    supplyPsnName: '吴晓燕',
    supplyPsnMobile: '13955102233',
    psnName: '罗海燕',
    psnMobile: '0551-65331200',
  },
].map(sealing =>
  sealing.signSealWay
    ? { ...sealing, sealType: '2,1', useSealNumber: 4, signFile: 'upload/采购合同用印稿_1730000000001.docx' }
    : sealing,
)

/** The materials of the tender purchases that a calibration settles. */
function settledBy(calibrationId: string, db: Db) {
  // Goes from the calibration's detail rows to the invitations they name, then to the lines of
  // those invitations. The links are only tested, so a line comes out once even if two links name
  // its invitation. An unknown id gives an empty list.
  const links = db.table(`${procurement}CalibrationDetail`).rows.filter(link => link.billId === calibrationId)
  const lines = db.table(`${procurement}ApplyInvitationDetail`).rows
  return lines.filter(line => links.some(link => link.invitationId === line.billId))
}

function supplierOf(samples: Samples, provisionBroad: string) {
  // Address, bank and credit code are read from one dealer record and so belong together; agent
  // and phone are drawn independently of it.
  const supplier = samples.pick(dealersIn(samples, provisionBroad))
  return {
    supplyCompanName: supplier.id,
    supplyCompanyAddress: supplier.enterpriseAddress,
    supplyEntrustedAgent: samples.pick(['刘志强', '吴晓燕', '高建华']),
    supplyPhoneNumber: samples.phone(),
    supplyBankName: supplier.bankName,
    supplyBankAccountNo: supplier.bankAccountNo,
    supplyRegistrationNumber: supplier.enterpriseCreditCode,
  }
}

function goodsAndPayments(samples: Samples, wanted: readonly Row[]) {
  const purchaseContractSupplies = wanted.map(line => ({
    ...picked(line, 'provisionBroad provisionSmall materialName materialBillId brand specification unit'),
    amount: line.amount,
    unitPrice: line.referencePrice,
    remark: '',
  }))
  const total = purchaseContractSupplies.reduce((sum, line) => sum + line.amount * line.unitPrice, 0)
  // The advance is rounded to a whole number and the second payment takes what is left, so the two
  // add up to the total. For 1234.50, 30 % is 370.35, the advance 370.00 and the rest 864.50.
  const advance = Math.round(total * 0.3)
  // The total includes the tax, which is therefore divided by 100 plus the rate: 11300 at 13 %
  // holds 1300.00 of tax.
  const taxRate = samples.pick([3, 6, 9, 13])
  return {
    totalAmount: total.toFixed(2),
    taxRate,
    expensesTaxation: ((total * taxRate) / (100 + taxRate)).toFixed(2),
    purchaseContractSupplies,
    purchaseContractPayments: [
      { contractPayment: '1', ratioPayment: 30, paymentAmount: advance.toFixed(2), remark: '合同签订后 7 日内' },
      { contractPayment: '3', ratioPayment: 70, paymentAmount: (total - advance).toFixed(2), remark: null },
    ],
  }
}

/** This month's and the last one's. They share a material, and each has rows without a code. */
function checklists(samples: Samples) {
  const materials = samples.db.table('erpMaterial').rows.filter(row => String(row.auditStatus) === '2')
  // The slices overlap at index 11, which is the shared material. The position in the outer array
  // is the number of months to go back.
  return [materials.slice(0, 12), materials.slice(11, 16)].flatMap((wanted, monthsAgo) => {
    const monthDate = dayjs().subtract(monthsAgo, 'month').format('YYYY-MM')
    // The minute falls as the index rises, so a month's first row is its latest: 09:59, then
    // 09:58. With at most 12 rows it keeps two digits.
    return wanted.map(({ id, materialBill, provisionBroad, provisionSmall, brand, specification, unit }, index) => ({
      monthDate,
      createTime: `${monthDate}-01 09:${59 - index}:00`,
      purchaseStatus: 0,
      provisionBroad,
      provisionSmall,
      materialName: id,
      materialBillId: index === 1 || index === 2 ? null : materialBill,
      brand,
      specification,
      unit,
      amount: samples.whole(2, 60),
    }))
  })
}

export default area({
  tables: {
    [contracts]: {
      verbs: { gainBillNo: 'number', allList: 'page' },
      title: 'purchaseBill',
      number: 'CGHT',
      coded: {
        procurementType: 'procurement_type',
        contractStatus: 'purchase_contract_status',
        isFixedTime: 'yn',
        invoiceCategory: 'invoice_type',
        isEngineering: 'YES_OR_NO',
        isUseSeal: 'yn',
        signSealWay: 'seal_way',
        isSignSeal: 'yes_no',
        sealType: 'yzlx_type',
      },
      numeric: ['isFixedTime', 'isUseSeal', 'isSignSeal', 'taxRate', 'expensesTaxation'],
      children: {
        purchaseContractPayments: {
          table: `${contracts}Payment`,
          key: 'billId',
          verbs: { allList: 'page', list: 'page', queryById: 'record', queryByIds: 'records' },
          coded: { contractPayment: 'contract_payment' },
        },
        purchaseContractSupplies: { table: `${contracts}Supplies`, key: 'billId', verbs: { allList: 'page' } },
      },
      rows: samples =>
        samples.bills(18, 'CGHT', 240).map(({ billNo, head }, index) => {
          const team = samples.accountingTeam()
          // Odd indexes are forced to done. The signing date is worked out from this stage, and
          // the row sets it after spreading the head, which brings a stage of its own.
          const stage = index % 2 ? 'done' : head.stage
          // Cycles through the linked tables, so index 4 gives 1, an ApplyForm, and
          // procurementType '2'. Type 0, the calibration, has to go through settledBy for its
          // materials.
          const type = index % linkedTables.length
          const { db } = samples
          const linked = samples.earlier(procurement + linkedTables[type], head)
          const wanted = type
            ? db.table(`${procurement}${linkedTables[type]}Detail`).find({ billId: linked.id })
            : settledBy(linked.id, db)
          // The first line's provisionBroad decides the name and the supplier of the whole
          // contract, so there must be at least one line: an empty list fails here.
          const [{ provisionBroad }] = wanted
          const contractName = db.titleOf(provisionBroad) + names[index % names.length]
          // Read from the finished name, so that name, flag and expiry cannot disagree; a contract
          // without a fixed term gets an empty expireTime.
          const isFixedTime = contractName.includes('定点')
          return {
            ...head,
            ...supplierOf(samples, provisionBroad),
            ...goodsAndPayments(samples, wanted),
            ...samples.pick(sealings),
            purchaseBill: billNo,
            contractName,
            bpmBizTitle: contractName,
            applyTeam: team.id,
            teamId: team.id,
            demandCompanName: team.belongCompanyId.split(',')[0],
            procurementType: String(type + 1),
            associationBillId: linked.id,
            signingDate: `${samples.ahead({ ...head, stage }, 1, 7)} 10:00:00`,
            isFixedTime: isFixedTime ? '1' : '0',
            expireTime: isFixedTime ? `${samples.date(160, 340)} 18:00:00` : '',
            invoiceCategory: '1',
            isEngineering: '0',
            deliveryTime: `${samples.whole(7, 45)} 天`,
            deliveryTimeUnit: '3',
            htlx: 2,
            contractStatus: samples.pick(['1', '2']),
            remark: '',
            purchaseFile: 'upload/供应商报价单_1730000000002.pdf',
            contractOrgFile: stage === 'done' ? 'upload/合同原件扫描件_1730000000003.pdf' : '',
            stage,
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
          {
            name: '合同管理员上传原件',
            role: 'business',
            key: 'scan',
            page: '/pages/synergy/ErpPurchaseContractFormBack',
          },
          informed,
        ],
      },
    },

    [`${procurement}Checklist`]: { verbs: { list: 'page' }, rows: checklists },
  },

  routes: {
    [`GET ${procurement}ApplyInvitationDetail/findInvitationDetail`]: ({ db, query }) =>
      settledBy(query.calibrationId, db),
  },

  dictionaries: { purchase_contract_status: ['履行中', '已完成'] },
})
