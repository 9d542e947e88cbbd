import { applicationSections } from '@/bills/tender/accountSections'
import { platformAccount, updateStatus } from '@/bills/tender/platformAccount'
import { billForm } from '@/frames/form'
import { is } from '@/utils/codes'

export default billForm(platformAccount, {
  sections: applicationSections,
  // The draft of a change may be opened here, too.
  afterSave: bill => updateStatus(bill, ({ result }) => is(result, 1)),
})
