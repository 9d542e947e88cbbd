import { area } from '../area'

const audit = '/api/erp/audit'
const litigation = `${audit}/litigation/erpAuditLitigation`
const clearing = `${audit}/manage/erpAuditManageClearing`
const transfer = `${audit}/auditTransferApplication/erpAuditTransferApplication`
const disclaimer = `${audit}/paybackDisclaimer/paybackDisclaimer`

export default area({
  tables: {
    [disclaimer]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'HKMZ',
      bill: {
        name: '回款免责申请',
        type: 'audit',
        flow: 'onl_erp_payback_disclaimer',
        form: '/pages/audit/PaybackDisclaimerForm',
        detail: '/pages/synergy/PaybackDisclaimerForm',
      },
    },
    [litigation]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'SS',
      bill: {
        name: '诉讼申请',
        type: 'audit',
        flow: 'onl_erp_audit_litigation',
        form: '/pages/audit/litigationForm',
        detail: '/pages/synergy/ErpAuditLitigationForm',
      },
    },
    [transfer]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'YJ',
      bill: {
        name: '移交申请',
        type: 'audit',
        flow: 'onl_erp_audit_transfer_application',
        form: '/pages/audit/ErpAuditTransferApplicationForm',
        detail: '/pages/synergy/ErpAuditTransferApplicationForm',
      },
    },
    [clearing]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'GLJS',
      children: { detailList: { table: `${clearing}Detail`, key: 'mainId' } },
      bill: {
        name: '管理结算费用',
        type: 'audit',
        flow: 'onl_erp_audit_manage_clearing',
        form: '/pages/audit/manageclearingForm',
        detail: '/pages/synergy/ErpAuditManageClearingForm',
      },
    },
  },
})
