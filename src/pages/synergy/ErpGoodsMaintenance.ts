// The form's former address, which the server may still hand out.
export { default } from '../hr/ErpGoodsMaintenanceForm'
