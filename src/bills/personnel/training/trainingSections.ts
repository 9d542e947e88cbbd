/*
 * Draws the form of a training bill as an application, a change or a cancellation. `trainingType`
 * decides which fields are there and which are locked, so the mode must be settled before the
 * sections are built. Choices write derived values back into the bill: the service dates give the
 * end of service, the fee gives the total, and an archive brings its own data and persons.
 */
import dayjs from 'dayjs'
import { fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head, rowList } from '@/frames/form'
import { teams, trainings } from '@/qx-components/pickers'
import { personsOf, takeArchive } from './archive'
import { feeTotalOf, traineeRow } from './trainees'
import { serviceEndOf, type TrainingApplyBill } from './training'

export function trainingSections(bill: Shown<TrainingApplyBill>) {
  const f = fields(bill)
  const isChange = bill.trainingType === 'change'
  const isCancel = bill.trainingType === 'cancel'
  const isArchived = isChange || isCancel
  // Shared by the fields that a change may still edit and a cancellation only shows. They stay
  // required even when locked.
  const term = { required: true, readonly: isCancel }
  const text = { ...term, maxlength: 50 }
  // Serves both the start of service and its length, whichever is picked first. Until both are
  // there `serviceEndOf` gives an empty text.
  const service = { ...term, onPick: () => (bill.serviceEndDate = serviceEndOf(bill)) }
  // Each date bounds the other by a day: an end on the 10th allows a start up to the 9th. While
  // one is empty, the other has no bound.
  const [start, end] = [bill.trainingStartDate, bill.trainingEndDate]

  return [
    section('基本信息', [
      head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
      f.pick('costTeamId', '申请人所属团队', teams, { required: true, query: { tdlx: 3 } }),
    ]),
    section('培训信息', [
      isArchived &&
        f.pick('finalId', '选择培训档案', trainings, {
          required: '请选择培训档案!',
          brings: personsOf,
          // The persons come together with the archive, so the total can be made from its fee and
          // their number in one go.
          onPick: (archive, rows) => takeArchive(bill, archive, rows),
        }),
      f.dict('trainingCategory', '培训分类', 'training_category', { required: true, readonly: isArchived }),
      f.text('trainingObjective', '培训目的', text),
      f.text('trainingAddress', '培训地点', text),
      f.text('certificateName', '获得证书名称', { ...text, required: '请输入证书名称!' }),
      f.date('trainingStartDate', '培训开始日期', { ...term, max: end && dayjs(end).subtract(1, 'day') }),
      f.date('trainingEndDate', '培训结束日期', { ...term, min: start && dayjs(start).add(1, 'day') }),
      f.date('serviceStartDate', '服务开始日期', service),
      f.dict('trainingServiceLimit', '培训服务期限', 'training_service_limit', service),
      f.date('serviceEndDate', '服务结束日期', { required: true, readonly: true }),
      f.money('trainingFee', '培训费用(元/人)', { ...term, onLeft: () => (bill.trainingFeeTotal = feeTotalOf(bill)) }),
      f.money('trainingFeeTotal', '培训费用合计(元)', { required: true, readonly: true }),
    ]),
    section('培训人员', [rowList(bill, 'erpHrTrainingDetailList', traineeRow(bill))]),
    section('', [
      f.area('remark', '备注', { readonly: isArchived }),
      isChange && f.area('changeRemark', '变更描述', { required: true }),
      isCancel && f.area('invalidRemark', '作废描述', { required: true }),
    ]),
    section('附件信息', [f.files('attachment')], '附件要求：1、业主盖章版合同；2、工程量清单；3、技术要求等'),
  ]
}
