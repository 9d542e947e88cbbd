/*
 * Makes the page for the productionHead role from the shared rolePage.
 */
import { rolePage } from '@/bills/task/rolePage'
import { productionHead } from '@/bills/task/roles'

export default rolePage(productionHead)
