/*
 * Builds the training form, whose variant comes from the page's query: prepare passes trainingType
 * to enterMode, and the page title is read from modeOf(bill). At least one trainee is needed.
 */
import { enterMode, modeOf, training } from '@/bills/personnel/training/training'
import { trainingSections } from '@/bills/personnel/training/trainingSections'
import { billForm } from '@/frames/form'
import { usePage } from '@/platform'

export default billForm(training, {
  prepare: (bill, { query }) => enterMode(bill, query.trainingType),
  setup(bill) {
    usePage().title.value = modeOf(bill).title
    return {}
  },
  sections: trainingSections,
  check: bill => !bill.erpHrTrainingDetailList.length && '请添加培训人员！',
})
