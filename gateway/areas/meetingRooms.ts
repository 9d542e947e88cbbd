/*
 * Keeps meeting rooms and their reservations for a day. Adding and editing pass through the same
 * checks in `store` before the general verb writes the row, so a booking that clashes is refused
 * in both cases. The list route turns the data round and shows rooms with their bookings inside.
 */
import { refuse } from '../answers'
import { area, type Handler } from '../area'
import { perform } from '../verbs'

const rooms = '/api/erp/oa/meeting/erpMeetingRoom'
const reservations = '/api/erp/oa/meeting/erpMeetingReservation'

/**
 * Makes the handler for adding or editing. It relies on `refuse` not returning, as nothing else
 * keeps a rejected booking from reaching `perform`.
 */
const store =
  (verb: 'add' | 'edit'): Handler =>
  call => {
    const { id, roomId, beginDate, beginTime, endTime } = call.body
    // Times are compared as text, which works as long as they have the same width: '09:00:00'
    // sorts before '14:00:00', but '9:00:00' would not. Equal times are refused too.
    if (endTime <= beginTime) refuse('结束时间必须晚于开始时间！')
    const others = call.db.table(reservations).find({ roomId, beginDate })
    // Two bookings clash when each begins before the other ends. 14:00 to 15:00 and 15:00 to 16:00
    // may follow each other, while 14:30 to 15:30 clashes with both. The test on `id` lets an
    // edited booking overlap its own stored slot.
    if (others.some(row => row.id !== id && row.beginTime < endTime && beginTime < row.endTime))
      refuse('该时段会议室已被预约！')
    // `reservationList` is what the list route attaches to a room, so it is blanked here rather
    // than stored with the booking.
    return perform(verb, { ...call, body: { ...call.body, reservationList: undefined } })
  }

export default area({
  tables: {
    [rooms]: {
      verbs: { list: 'page' },
      title: 'roomName',
      rows: samples =>
        ['第一会议室', '第二会议室', '专家评审室', '多功能培训厅（装修中）'].map((roomName, index) => ({
          roomName,
          administrator: samples.db.table('/api/erpmng/sys/user').find({ username: 'luohaiyan' })[0].empId,
          roomStatus: index === 3 ? '1' : '0',
          createTime: `2023-0${9 - index}-01 09:00:00`,
        })),
    },
    [reservations]: {
      verbs: { delete: 'delete' },
      coded: { usePurpose: 'meeting_room_use_purpose' },
      numeric: ['usePurpose'],
      rows: samples => {
        // Both sample bookings use the first room, so rooms must be filled before reservations.
        // Their times, 14:00 to 15:00 and 16:00 to 18:00, leave a gap.
        const [room] = samples.db.table(rooms).rows
        return samples.bills(2, 'HY', 2).map(({ head }, index) => ({
          applyUser: head.proposer,
          applyUserDept: head.proposerDeptId,
          applyDate: head.createTime,
          roomId: room.id,
          roomName: room.roomName,
          administrator: room.administrator,
          usePurpose: index + 1,
          attendanceNum: samples.whole(5, 16),
          beginDate: samples.date(0),
          endDate: samples.date(0),
          beginTime: ['14:00:00', '16:00:00'][index],
          endTime: ['15:00:00', '18:00:00'][index],
          meetingTheme: ['部门周例会', '环评报告书技术评审会'][index],
          meetingPrepare: ['', '投影仪、席卡、茶水'][index],
          remark: null,
          attachment: null,
        }))
      },
    },
  },

  menu: [{ group: '行政管理', title: '会议室预约', page: '/pages/meeting/erpMeetingReservation', icon: 'meeting' }],

  routes: {
    /** One entry for the day, with every room; a room without bookings has null for them. */
    [`GET ${reservations}/list`]: ({ db, query: { beginDate } }) => [
      {
        date: beginDate,
        roomList: db.table(rooms).rows.map(room => {
          // Matching fields and sorting go to `find` in one object; bookings are asked for in
          // order of their beginning.
          const booked = db.table(reservations).find({ roomId: room.id, beginDate, column: 'beginTime', order: 'asc' })
          return { ...room, reservationList: booked.length ? booked : null }
        }),
      },
    ],
    [`POST ${reservations}/add`]: store('add'),
    [`PUT ${reservations}/edit`]: store('edit'),
  },
})
