import { workingHoursApi } from '@/api'

/** A number for a new sheet. Nobody is kept from giving their hours because there is none. */
export const newNumber = (type: 'fill_in' | 'miss') =>
  workingHoursApi.generatedFormNumber({ type }).catch(() => undefined)
