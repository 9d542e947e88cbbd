/**
 * Derives the step and payment-node paths from the distribution path, keeping them in line.
 */
export const distribution = '/api/erp/omc/task/erpOmcTaskDistribution'
export const research = '/api/erp/omc/task/developmentDistribution'
export const steps = `${distribution}Node`
export const payments = `${distribution}PaymentNode`
