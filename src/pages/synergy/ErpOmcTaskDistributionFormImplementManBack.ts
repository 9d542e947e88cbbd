/*
 * Makes the page for the departmentHead role from the shared rolePage.
 */
import { rolePage } from '@/bills/task/rolePage'
import { departmentHead } from '@/bills/task/roles'

export default rolePage(departmentHead)
