export { default } from './ErpFinanceCollectMoneyBillListPenetrateList'
