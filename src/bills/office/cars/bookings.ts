import { is } from '@/utils/codes'
import { dayOf } from '@/utils/dates'
import type { CarInfoRecord, CarUsingBill } from './carUsing'

type Booking = Pick<CarUsingBill, 'bpmStatus' | 'reserveStartTime' | 'reserveEndTime' | 'returnCarTime'>

export type CarBoardRow = CarInfoRecord & {
  /** The bookings that hold the car on the board's day. */
  useParking: CarUsingBill[]
  /** A range that a new bill begins with. */
  startStr?: string
  endStr?: string
}

/** Up to and including the day of its return; but a car that is back on its first day is free that same day. */
export function holdsCar(booking: Booking, day: string): boolean {
  // A draft, or a bill that was sent back.
  if (is(booking.bpmStatus, 1, 4)) return false
  const first = dayOf(booking.reserveStartTime)
  const returned = dayOf(booking.returnCarTime)
  if (day === first) return !returned || returned > first
  return first < day && day <= dayOf(booking.reserveEndTime) && (!returned || day <= returned)
}

export const boardRows = (cars: CarInfoRecord[], bookings: (CarUsingBill | null)[], day: string): CarBoardRow[] =>
  cars.map(car => ({
    ...car,
    useParking: bookings.flatMap(booking => (booking?.carId === car.id && holdsCar(booking, day) ? booking : [])),
  }))

export const reservedDays = (booking: Booking, between: string) =>
  booking.reserveStartTime ? [booking.reserveStartTime, booking.reserveEndTime].map(dayOf).join(between) : ''
