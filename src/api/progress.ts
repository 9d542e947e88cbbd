/*
 * Binds payment-node and progress-template reads to request functions; some addresses are exported
 * under more than one name.
 */
import { get } from './endpoint'

/**
 * Same request as erpProgressPaymentNodeQueryById below.
 */
export const erpProgressPaymentNodeId = get('/api/erp/progress/erpProgressPaymentNode/queryById')
export const erpProgressPaymentNodeQueryById = get('/api/erp/progress/erpProgressPaymentNode/queryById')
export const erpProgressPaymentNodeQueryByIds = get('/api/erp/progress/erpProgressPaymentNode/queryByIds')
/**
 * This and the next two names send one and the same request. A path changed in one leaves the
 * others on the old address, and no filtering happens in any of them.
 */
export const queryListByContractId = get('/api/erp/progress/erpProgressPaymentNode/queryListByContractId')
export const queryProgressPaymentNode = get('/api/erp/progress/erpProgressPaymentNode/queryListByContractId')
export const queryValidPaymentListByContractId = get('/api/erp/progress/erpProgressPaymentNode/queryListByContractId')
export const erpProgressTemplateList = get('/api/erp/progress/erpProgressTemplate/list')
export const erpProgressTemplateId = get('/api/erp/progress/erpProgressTemplate/queryById')
export const erpProgressTemplateDtList = get('/api/erp/progress/erpProgressTemplateDt/queryByMainId')
