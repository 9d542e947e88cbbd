import { verifyContract } from '@/api'
import { refusalOf } from '@/bills/shared/refusals'
import { billForm } from '@/frames/form'
import { useCrossEntity } from '../useCrossEntity'
import { checkPayContract } from './checks'
import { openStored } from './choices'
import { pay, type PayApplication } from './pay'
import { paySections } from './sections'

/** Application and change differ in how a new bill begins; all else follows from the bill. */
export const payForm = (record: new () => PayApplication) =>
  billForm(
    { ...pay, record },
    {
      prepare: bill => bill.id && openStored(bill),
      setup: useCrossEntity,
      sections: paySections,
      check: checkPayContract,
      afterSave: ({ id }) => refusalOf(verifyContract({ id })),
      buttons: { submit: '保存提交' },
    },
  )
