/*
 * Describes the form for reserving a meeting room, for a new reservation as well as an edited one.
 * The record is filled from the page's query, shown in two sections and written by the save
 * button, after which end gets the result. Room, dates and applicant are fixed here.
 */
import { asEdited, MeetingReservation, newFor, saveReservation } from '@/bills/office/meetings'
import { assign, fields, section } from '@/fields'
import { plainForm, useEnd, useLeave } from '@/frames/form'
import { readJson } from '@/platform'
import { persons } from '@/qx-components/pickers'
import { writing } from '@/utils/patiently'

const required = true
const readonly = true
/**
 * Shared by the start and end time: hours 8 to 22, and with maxMinute 0 only the full hour, so
 * 08:00 and 22:00 can be picked but 08:30 can't.
 */
const wholeHour = { required, mode: 'time', minHour: 8, maxHour: 22, maxMinute: 0 } as const

export default plainForm({
  record: MeetingReservation,
  // The defaults keep a bare link working: without info an empty object is read, and without a
  // date newFor gets an empty text. Only the type edit selects asEdited.
  prepare(reservation, { query: { info = '{}', type, date = '' } }) {
    assign(reservation, type === 'edit' ? asEdited(readJson(info)) : newFor(readJson(info), date))
  },
  setup: () => ({ leave: useLeave(), end: useEnd() }),
  sections(reservation) {
    const f = fields(reservation)
    return [
      section('基本信息', [
        f.pick('applyUser', '申请人', persons, { readonly }),
        f.department('applyUserDept', '申请部门', {
          starred: true,
          text: 'proposerDeptText',
          placeholder: '请选择部门',
        }),
        f.shown('applyDate', '申请时间'),
        f.shown('roomName', '会议室名称'),
        f.pick('administrator', '管理员', persons, { readonly }),
        f.dict('usePurpose', '使用用途', 'meeting_room_use_purpose', { required }),
        f.number('attendanceNum', '参会人数', { required, min: 1, digit: 0 }),
        f.date('beginDate', '预定开始日期', { required, readonly }),
        f.date('endDate', '预定结束日期', { required, readonly }),
        f.date('beginTime', '预定开始时间', wholeHour),
        f.date('endTime', '预定结束时间', wholeHour),
        f.text('meetingTheme', '会议主题', { required, maxlength: 200 }),
        f.area('meetingPrepare', '会前准备'),
        f.area('remark', '备注'),
      ]),
      section('附件信息', [f.files('attachment')]),
    ]
  },
  // If saving fails, the await throws and end isn't reached, so the form stays open.
  actions: (reservation, { leave, end }) => [
    { text: '关闭', plain: true, run: leave },
    { text: '保存', run: async () => end(await writing(saveReservation(reservation), '正在保存')) },
  ],
})
