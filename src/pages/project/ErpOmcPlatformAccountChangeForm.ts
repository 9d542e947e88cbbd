/*
 * Builds the account-change form; a save is followed by a status update, whose reply is judged by
 * code 200.
 */
import { changeSections } from '@/bills/tender/accountSections'
import { platformAccountChange, updateStatus } from '@/bills/tender/platformAccount'
import { billForm } from '@/frames/form'
import { is } from '@/utils/codes'

export default billForm(platformAccountChange, {
  sections: changeSections,
  afterSave: bill => updateStatus(bill, ({ code }) => is(code, 200)),
})
