/*
 * Joins the framework bill's definition with its sections and party check into a form, whose
 * starting values come from the record class passed in.
 */
import { billForm } from '@/frames/form'
import { writeCapitals } from '../commonFields'
import type { SplitContract } from '../contract'
import { checkFrameworkParties } from '../partyChecks'
import { tidyStored } from '../sealFields'
import { alignStoredShares } from '../shareFigures'
import { withTaskNames } from '../terms'
import { framework } from './framework'
import { frameworkSections } from './sections'

/** Application and change differ in how a new bill begins; all else follows from the bill. */
export const frameworkForm = (record: new () => SplitContract) =>
  billForm(
    { ...framework, record },
    {
      prepare(bill) {
        // A bill without an id has nothing stored to tidy, so its starting values stay as the
        // record class set them.
        if (!bill.id) return
        tidyStored(bill)
        writeCapitals(bill)
        alignStoredShares(bill)
        bill.planList = withTaskNames(bill.planList)
      },
      sections: bill => frameworkSections(bill),
      check: checkFrameworkParties,
    },
  )
