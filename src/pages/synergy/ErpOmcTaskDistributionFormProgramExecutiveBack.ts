/*
 * Makes the page for the projectOfficer role from the shared rolePage.
 */
import { rolePage } from '@/bills/task/rolePage'
import { projectOfficer } from '@/bills/task/roles'

export default rolePage(projectOfficer)
