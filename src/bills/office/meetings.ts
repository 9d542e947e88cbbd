import { meetingApi } from '@/api'
import { need, readRows, said } from '@/api/request'
import type { Shown } from '@/frames/bill'
import { openPage } from '@/platform'
import { getUserInfo } from '@/store'
import { is, type Code } from '@/utils/codes'
import { now, today } from '@/utils/dates'
import { ALL_ROWS } from '@/utils/paging'

export type MeetingRoom = Shown<{ id: string; roomName: string; administrator: string; roomStatus?: Code }>

/** A room for some hours of one day. It has no process: the server takes it or says why not. */
export class MeetingReservation {
  id?: string
  applyUser = getUserInfo().empId
  applyUserDept = getUserInfo().deptId
  proposerDeptText = ''
  applyDate = now()
  roomId = ''
  roomName = ''
  administrator = ''
  usePurpose: Code = ''
  attendanceNum: Code = ''
  beginDate = ''
  endDate = ''
  /** "09:00" on the form, "09:00:00" on the server. */
  beginTime = ''
  endTime = ''
  meetingTheme = ''
  meetingPrepare = ''
  remark = ''
  attachment: string | null = null
}

/** What the page of a day's bookings is opened with. */
export interface RoomDay {
  date: string
  roomInfo: MeetingRoom
}

interface DayEntry {
  roomList?: { id: string; reservationList?: MeetingReservation[] | null }[] | null
}

export const isClosed = (room: MeetingRoom) => is(room.roomStatus, 1)

/** The newest first. */
export async function readRooms() {
  const all = { ...ALL_ROWS, column: 'createTime', order: 'asc' }
  return (await readRows<MeetingRoom>(meetingApi.erpMeetingRoomList(all))).reverse()
}

/** On a page that was left open overnight the day has passed. */
const todayAtLeast = (date: string) => (date < today() ? today() : date)

export async function readReservations({ date, roomInfo }: RoomDay) {
  const day = todayAtLeast(date)
  const entries =
    need(await meetingApi.erpMeetingReservation<DayEntry[] | null>({ beginDate: day, endDate: day })) ?? []
  const rooms = entries.flatMap(entry => entry.roomList ?? [])
  return rooms.findLast(room => is(room.id, roomInfo.id))?.reservationList ?? []
}

export const openReservation = (type: 'add' | 'edit', info: object, date: string) =>
  openPage('/pages/meeting/erpMeetingReservationForm', { info: JSON.stringify(info), type, date: todayAtLeast(date) })

export const newFor = ({ id, roomName, administrator }: MeetingRoom, date: string) => ({
  roomId: id,
  roomName,
  administrator,
  beginDate: date,
  endDate: date,
})

export const asEdited = (stored: MeetingReservation) => ({
  ...stored,
  usePurpose: String(stored.usePurpose ?? ''),
  beginTime: stored.beginTime?.slice(0, 5),
  endTime: stored.endTime?.slice(0, 5),
})

/** Answers what the server says to it. */
export function saveReservation(reservation: MeetingReservation) {
  const saving = (reservation.id ? meetingApi.edit : meetingApi.add)({
    ...reservation,
    attendanceNum: Number(reservation.attendanceNum),
    beginTime: `${reservation.beginTime}:00`,
    endTime: `${reservation.endTime}:00`,
  })
  return said(saving)
}
