/*
 * Shows a car booking in one of two forms, chosen by the query: an application to fill in, or a
 * read-only view with a single button to leave. Both draw the same sections.
 */
import { defineComponent, h } from 'vue'
import type { CarBoardRow } from '@/bills/office/cars/bookings'
import { carUsing, CarUsingBill, objectToTakenCar } from '@/bills/office/cars/carUsing'
import { carUsingSections } from '@/bills/office/cars/carUsingSections'
import { assign, take } from '@/fields'
import { billForm, plainForm, useLeave } from '@/frames/form'
import { readRecord } from '@/frames/reading'
import { readJson, usePage } from '@/platform'

const application = billForm(carUsing, {
  prepare(bill, { query }) {
    // A bill with an id keeps its own values; only a new one takes over the car from `info`, and
    // the times only if both are given.
    if (bill.id || !query.info) return
    const car = readJson<CarBoardRow>(query.info)
    take(bill, car, ['carAdmin'])
    assign(bill, { carId: car.id, carId_dictText: car.carName })
    if (car.startStr && car.endStr) assign(bill, { reserveStartTime: car.startStr, reserveEndTime: car.endStr })
  },
  sections: bill => carUsingSections(bill),
  checksDraft: true,
  afterSave: objectToTakenCar,
})

const ownBooking = plainForm({
  record: CarUsingBill,
  head: carUsing.head,
  // Copies the record into the bill that the form already holds instead of replacing the object.
  prepare: async (bill, { query }) => Object.assign(bill, await readRecord({ read: carUsing.read }, query.id ?? '')),
  setup: () => ({ leave: useLeave() }),
  sections: bill => carUsingSections(bill, { readonly: true }),
  actions: (_bill, { leave }) => [{ text: '关闭', plain: true, run: leave }],
})

export default defineComponent(() => {
  // Chosen once in setup, so a later change of the query doesn't swap the form.
  const page = usePage().query.disableSubmit === 'true' ? ownBooking : application
  return () => h(page)
})
