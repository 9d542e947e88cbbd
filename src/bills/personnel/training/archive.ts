/*
 * Takes an archived training over into a bill. `personsOf` reads the persons of the archive's last
 * bill, or none if it names no such bill, and `takeArchive` copies the archive's entries and seats
 * the persons it is given.
 */
import { take } from '@/fields'
import { readList } from '@/frames/reading'
import type { TrainingRecord } from '@/qx-components/pickers'
import { seat, type TrainingPersonRow } from './trainees'
import { personRows, serviceEndOf, type TrainingApplyBill } from './training'

type Archive = Partial<TrainingRecord>

/** Asked without a bill, the server would answer the persons of all trainings. */
export const personsOf = async (archive: Archive) =>
  archive.lastBillId
    ? ((await readList(personRows, archive.lastBillId, Promise.resolve(archive), {
        whole: true,
      })) as TrainingPersonRow[])
    : []

export function takeArchive(bill: TrainingApplyBill, archive: Archive, rows: TrainingPersonRow[]) {
  take(
    bill,
    archive,
    [
      'finalNo',
      'trainingCategory',
      'trainingObjective',
      'trainingAddress',
      'certificateName',
      'trainingStartDate',
      'trainingEndDate',
      'serviceStartDate',
      'trainingServiceLimit',
      'trainingFee',
      'trainingFeeTotal',
      'remark',
    ],
    { invalidationProposer: 'handlerId', invalidationDepartId: 'applyDeptId', invalidationCreateTime: 'createTime' },
  )
  // Worked out from the bill, so it has to follow `take`, which brings in the start and the length
  // of service.
  bill.serviceEndDate = serviceEndOf(bill)
  seat(bill, rows)
}
