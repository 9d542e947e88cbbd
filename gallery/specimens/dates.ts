import { defineComponent, reactive } from 'vue'
import { fields, section } from '@/fields'
import { scene } from '../specimen'

const bill = reactive({
  entriesEndDate: '',
  exemptionDateBegin: '2026-12',
  beginTime: '',
  exportTime: '2026-12-26 14:30:00',
  arrivalTime: '',
  start: '',
  end: '',
})

export default scene(
  'datetime',
  defineComponent(() => {
    const f = fields(bill)
    return () =>
      section('日期与时间', [
        f.datetime('entriesEndDate', '报名截止时间', { required: true }),
        f.datetime('exportTime', '调出日期', { max: '2026-12-31' }),
        f.date('exemptionDateBegin', '豁免考核起始月份', { mode: 'year-month' }),
        f.date('beginTime', '预定开始时间', { mode: 'time', minHour: 8, maxHour: 22, maxMinute: 0 }),
        f.calendar('arrivalTime', '到岗时间'),
        f.range('start', 'end', '服务期限', { required: true }),
      ])
  }),
)
