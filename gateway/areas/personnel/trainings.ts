/*
 * Makes sample training bills, ties them to sample archives, and applies an approved bill to the
 * archive. courseOf supplies the course data for bills, and trainingBills adds what depends on the
 * type: apply, change or cancel. linkArchives runs once both tables are filled, since it writes
 * ids from each into the other. archive does the matching work for a bill that is approved later.
 */
import dayjs from 'dayjs'
import type { Row } from '../../area'
import type { Db } from '../../db'
import type { Samples } from '../../samples'
import { attachment, billsOf, user } from './bills'

const training = 'erpHrTraining'

/** What a training's bill and its archive have in common. */
export function courseOf(samples: Samples, { empId, deptId }: Row, day: string) {
  // Counts days from the given one and drops any time of day, so a full createTime works too. From
  // 2025-03-01 the course runs from 03-11 to 03-15, service starts on 03-16 and ends 1094 days
  // later, on 2028-03-14. That number also stands as text in trainingServiceLimit, and the two
  // have to agree.
  const after = (days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD')
  return {
    handlerId: empId,
    applyDeptId: deptId,
    trainingCategory: samples.pick(['1', '2', '3']),
    trainingObjective: '取得上岗资格，满足资质维护要求',
    trainingAddress: samples.pick(['北京', '南京', '合肥']),
    certificateName: samples.pick(['环境影响评价工程师', '注册环保工程师', '检验检测内审员', '安全员 C 证']),
    trainingStartDate: after(10),
    trainingEndDate: after(14),
    serviceStartDate: after(15),
    trainingServiceLimit: '1094',
    serviceEndDate: after(15 + 1094),
    trainingFee: 1800,
    trainingFeeTotal: 3600,
    remark: '',
  }
}

/**
 * Call it once per type with a prefix of its own, as the type is the same for the whole batch. The
 * two people in the detail list fit the fees in courseOf: 2 × 1800 = 3600.
 */
export const trainingBills = (samples: Samples, trainingType: string, prefix: string) =>
  billsOf(samples, prefix, (applicant, { billNo, createTime }) => ({
    ...courseOf(samples, applicant, createTime),
    trainingType,
    bpmBizTitle: `${applicant.realname}-${billNo}`,
    proposerDeptText: applicant.orgCodeTxt,
    costTeamId: samples.accountingTeam().id,
    attachment,
    ...(trainingType === 'change' && { changeRemark: '主办方调整了开班日期。' }),
    ...(trainingType === 'cancel' && { invalidRemark: '报名人数不足，本期停办。' }),
    erpHrTrainingDetailList: [applicant, user(samples, 'zhoumin')].map(({ empId, deptId, phone }) => ({
      employeeId: empId,
      departId: deptId,
      linkTel: phone,
    })),
  }))

/** Bills and archives name each other. */
export function linkArchives(samples: Samples) {
  const [bills, archives] = [`${training}Apply`, `${training}Final`].map(path => samples.db.table(path).rows)
  // Relies on billsOf giving a batch of type 'apply' one bill at stage 'done'. Without it the
  // lookup finds nothing and reading id throws.
  const lastBillId = bills.find(bill => bill.trainingType === 'apply' && bill.stage === 'done')!.id
  for (const archive of archives) archive.lastBillId = lastBillId
  // A change or a cancellation needs an archive to act on, whereas an application has none yet and
  // is skipped.
  for (const bill of bills.filter(bill => bill.trainingType !== 'apply')) {
    // Id and number come from one pick, so they belong to the same archive.
    const { id: finalId, finalNo } = samples.pick(archives)
    Object.assign(bill, { finalId, finalNo })
  }
}

/** An approved bill makes an archive, changes it, or voids it. */
export function archive(bill: Row, db: Db) {
  const archives = db.table(`${training}Final`)
  // Voiding touches the status alone and returns before a number is drawn or the course data is
  // copied.
  if (bill.trainingType === 'cancel') return void archives.edit(bill.finalId, { status: 'void' })
  // An empty number counts as missing here, as || is used. A change brings its archive's number
  // along and keeps it; a first application draws a new one.
  const finalNo = bill.finalNo || archives.nextNumber('PXDA')
  // The fields named after the spread win over the bill's own, so the archive points back to this
  // bill and its status starts from normal. finalId tells enter which archive is meant.
  archives.enter({ ...bill, finalNo, lastBillId: bill.id, status: 'normal', changeStatus: 'unchanged' }, bill.finalId)
}
