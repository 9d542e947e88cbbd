/*
 * Completes the employee files with what the bills read from them, and adds contracts, trainings,
 * a questionnaire and an unpaid loan. A few fixed usernames each stand for one odd case, such as
 * having no contract or no post, so a case can be tried by signing in as that person. The two
 * tables build their own rows, while the samples hook changes or extends tables that lie outside
 * this area.
 */
import dayjs from 'dayjs'
import { area, type Row } from '../area'
import type { Samples } from '../samples'

const files = '/api/erp/files/employee'
const trainings = `${files}/erpEmployeeTraining`
const contracts = '/api/erp/hr/contract/erpHrEmployeeContract'

// Whom to sign in as for the odd cases.
const withoutEntryDate = 'dengyuxin'
const withoutPost = 'yaozhiheng'
const withoutContract = 'fanxiaodong'
const inDebt = 'luohaiyan'
/** Is bound by a training until 2027-12-31, and leads tasks. */
const boundByTraining = 'tanguoqiang'

const questionnaire = {
  工作态度: ['责任心', '主动性', '纪律性'],
  工作能力: ['专业知识', '学习能力', '沟通协作', '解决问题'],
  工作业绩: ['完成数量', '完成质量', '完成时效'],
}
const answers = ['优秀', '良好', '一般', '较差', '很差']

/** What the bills take from an employee's file and current post. */
function completeFiles(samples: Samples) {
  // The post is matched by name and the level by levelName, so both must exist for each file.
  // Someone born in 1990 graduates on 2012-06-30, 22 years on.
  const { db } = samples
  for (const file of db.table('erpEmployeeFile').rows) {
    const post = db.table('sysPosition').rows.find(row => row.name === file.postName)!
    const positionLevelId = db.table('erpOrgPositionLevel').rows.find(row => row.levelName === file.postLevel)!.id
    Object.assign(file, {
      employeeNo: file.workNo,
      employeeType: '1',
      birthDate: `${file.birthday} 00:00:00`,
      graduatedFrom: samples.pick(['合肥工业大学', '河海大学', '同济大学', '安徽建筑大学']),
      highestDegree: samples.pick(['2', '3']),
      major: samples.pick(['环境工程', '给排水科学与工程', '环境科学']),
      graduationDate: `${Number(file.birthday.slice(0, 4)) + 22}-06-30`,
      professionalTitle: samples.pick(['助理工程师', '工程师', null]),
      positionLevelId,
      ...(file.username === withoutEntryDate && { joinDate: null }),
    })
    const records = db.table('erpEmployeePostChangeRecord')
    // For the person without a post the change records are removed altogether. For the others they
    // are aligned with the file's post and level. The company is the first in the team's
    // comma-separated list, or undefined if the team is not found.
    for (const record of records.find({ employeeId: file.id }))
      if (file.username === withoutPost) records.remove(record.id)
      else
        Object.assign(record, {
          postId: post.id,
          postCode: post.id,
          positionCategory: post.positionCategory,
          positionLevelId,
          companyId: db.record(record.teamId)?.belongCompanyId.split(',')[0],
        })
  }
}

/** The twelfth letter of an answer's code is its rank. */
function addQuestionnaire(samples: Samples) {
  // Adds A01, A02 and so on to the parent's code: A02 leads to A02A01, then A02A01A01 for a
  // question and A02A01A01A05 for its answer 很差, whose twelfth character is 5. A list may have
  // nine names at most, as a tenth would lengthen the code and shift that position.
  const below = (pcode: string, names: string[]) =>
    names.map((name, at) => ({ pcode, name, code: `${pcode}A0${at + 1}` }))
  const sections = below('A02', Object.keys(questionnaire))
  // Object.values runs in the same order as the Object.keys above, so sections[at] is the section
  // these names belong to.
  const questions = Object.values(questionnaire).flatMap((names, at) => below(sections[at].code, names))
  const all = [...sections, ...questions, ...questions.flatMap(({ code }) => below(code, answers))]
  // That makes 3 sections, 10 questions, 50 answers and the root, 64 nodes in all. They are added
  // back to front, the root last.
  for (const node of [{ pcode: '0', name: '试用期考核', code: 'A02' }, ...all].reverse())
    samples.add('/api/erpmng/sys/category', node)
}

function addDebt(samples: Samples) {
  const { db } = samples
  const debtor = db.record(inDebt)!
  // Copies a finished loan and makes it this person's. With nothing repaid, the whole 200.00 is
  // still owed. The stage stays 'done', as it is not overridden.
  samples.add('erpFinanceLoanBill', {
    ...samples.of('erpFinanceLoanBill', row => row.stage === 'done'),
    id: undefined,
    billNo: 'JK202401150001',
    bpmBizTitle: `${debtor.realname}-200.00`,
    createBy: debtor.username,
    proposer: debtor.empId,
    payee: debtor.empId,
    proposerDeptId: debtor.deptId,
    proposerDeptText: debtor.orgCodeTxt,
    amount: '200.00',
    repaymentAmount: 0,
  })
}

/**
 * For a start on 2025-01-01 the training runs from 2024-12-20 to 2024-12-30, and 1094 days later
 * the service ends on 2027-12-31. Changing the limit means changing both places where 1094 stands.
 */
const trainingOf = (user: Row, serviceStartDate: string, trainingFee: number) => ({
  employeeId: user.empId,
  beginDate: dayjs(serviceStartDate).subtract(12, 'day').format('YYYY-MM-DD'),
  endDate: dayjs(serviceStartDate).subtract(2, 'day').format('YYYY-MM-DD'),
  institution: '省环境保护产业协会',
  project: '注册环保工程师继续教育',
  certificate: '注册环保工程师',
  trainingServiceLimit: 1094,
  serviceStartDate,
  serviceEndDate: dayjs(serviceStartDate).add(1094, 'day').format('YYYY-MM-DD'),
  trainingFee,
})

export default area({
  tables: {
    [contracts]: {
      verbs: { queryByEmployeeId: 'list' },
      // One person is left out here and so has no contract at all, which differs from having one
      // that has expired.
      rows: samples =>
        samples.db
          .table('erpEmployeeFile')
          .rows.filter(file => file.username !== withoutContract)
          .map(file => ({
            employeeId: file.id,
            beginDate: file.joinDate,
            endDate: samples.date(200, 900),
          })),
    },
    [trainings]: {
      verbs: { list: 'page' },
      rows: samples => {
        const user = (username: string) => samples.of('/api/erpmng/sys/user', row => row.username === username)
        // The first start date is fixed, so that the end of the bond stays 2027-12-31; the second
        // moves with the sample dates.
        return [
          trainingOf(user(boundByTraining), '2025-01-01', 3000),
          trainingOf(user('linhao'), samples.date(-300), 4800),
        ]
      },
    },
  },

  samples(samples) {
    completeFiles(samples)
    addQuestionnaire(samples)
    addDebt(samples)
  },
})
