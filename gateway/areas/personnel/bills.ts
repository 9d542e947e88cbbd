/*
 * Builds the sample bills that personnel areas start with, and the lookups those bills share.
 * billsOf is the common frame: it walks a fixed list of five applicants at different stages, makes
 * a numbered head for each, and lets a callback fill in the rest. The exported makers differ in
 * prefix and callback, and most take the applicant's department, position and level from
 * placementOf. The lookups read rows already in the sample database, so users, positions, pay
 * grades and employee files have to exist before a maker runs.
 */
import dayjs from 'dayjs'
import type { Fields, Row } from '../../area'
import type { Samples } from '../../samples'

/**
 * Matches the username exactly. The fixed names used in this area, such as those in stages,
 * therefore have to exist among the sample users.
 */
export const user = (samples: Samples, username: string) =>
  samples.of('/api/erpmng/sys/user', row => row.username === username)
export const company = (samples: Samples) => samples.of('erpCompanyFiles').id
/**
 * Grades are stored as text with a suffix, so the number is turned into that form first: 3 looks
 * for a salaryGrade of "3档".
 */
const payGrade = (samples: Samples, grade: number) =>
  samples.of('erpPayGrade', row => row.salaryGrade === `${grade}档`).id
export const attachment = 'upload/申请说明_1730000000021.pdf'

/** A draft, and bills that have come to different points. None is zhoumin's: the gates would stop her. */
const stages = { linhao: undefined, zhaolei: 0, liujing: 1, wangfang: 'returned', gaowei: 'done' }

/**
 * Makes one bill per entry of stages, in the order written there. The callback receives the
 * applicant's user row, the finished head and the position from 0 to 4, so it can vary a bill by
 * stage or by index. Makers that need fewer bills filter the result afterwards.
 */
export function billsOf(
  samples: Samples,
  prefix: string,
  fill: (applicant: Row, head: Fields, index: number) => Fields,
) {
  return Object.entries(stages).map(([username, stage], index) => {
    const applicant = user(samples, username)
    // Each position lies six days further back than the one before: the offsets are -2, -8, -14,
    // -20 and -26. The draft is thus the newest bill and the finished one the oldest.
    const day = samples.date(-2 - index * 6)
    // The day without its dashes plus a running number: for prefix ZZ, position 0 and 2025-03-10
    // this gives ZZ202503100001. The three zeros are fixed, so the number keeps four digits only
    // while stages has fewer than ten entries.
    const billNo = `${prefix}${day.replace(/-/g, '')}000${index + 1}`
    // The fill result is spread over this head, so a callback replaces any field it names again.
    // Several makers replace bpmBizTitle that way; the applicant's name is the default.
    const head = { stage, billNo, createBy: username, createTime: `${day} 09:30:00`, bpmBizTitle: applicant.realname }
    return { ...head, ...fill(applicant, head, index) }
  })
}

/** Who and where an employee is. */
export function placementOf(samples: Samples, { empId, workNo, deptId, orgCodeTxt, post }: Row) {
  // A user row holds its post as a name, while bills store ids. The position is found by that
  // name, and its category comes from the same row.
  const position = samples.of('sysPosition', row => row.name === post)
  // The level is kept in the employee file and not in the user row. A file must exist under empId,
  // because destructuring a missing one throws. Its level name is then turned into an id through
  // erpOrgPositionLevel.
  const { postLevel } = samples.db.table('erpEmployeeFile').get(empId)!
  return {
    employeeId: empId,
    employeeNo: workNo,
    departmentId: deptId,
    proposerDeptText: orgCodeTxt,
    positionId: position.id,
    positionCategory: position.positionCategory,
    positionLevelId: samples.of('erpOrgPositionLevel', row => row.levelName === postLevel).id,
    teamId: samples.accountingTeam().id,
  }
}

/**
 * The salary, scale and provident fund fields are present on the finished bill alone; for the
 * other stages the spread of false adds nothing. Graduation is put 22 years after the year of
 * birth, so a birthday in 1990 gives 2012-06-30. Major and qualification follow from whether the
 * post's name contains 会计.
 */
export const regularBills = (samples: Samples) =>
  billsOf(samples, 'ZZ', (applicant, { stage }) => ({
    ...placementOf(samples, applicant),
    gender: applicant.sex,
    birthday: `${applicant.birthday} 00:00:00`,
    graduatedFrom: '合肥工业大学',
    highestDegree: '3',
    ...(applicant.post.includes('会计')
      ? { major: '会计学', professionalQualification: '中级会计师' }
      : { major: '环境工程', professionalQualification: '环境影响评价工程师' }),
    graduationDate: `${Number(applicant.birthday.slice(0, 4)) + 22}-06-30`,
    entryTime: samples.date(-100),
    professionalTitle: '',
    workExperience: '',
    relatedWorkExperience: '4',
    regularTime: samples.date(5, 20),
    remark: '转正后按岗位标准享受通讯补贴。',
    attachment,
    ...(stage === 'done' && {
      salary: 6400,
      regularScale: payGrade(samples, 3),
      salaryScale: payGrade(samples, 3),
      providentFundBase: 8000,
      providentFundUnit: company(samples),
    }),
  }))

/**
 * Moves each applicant to dengyuxin's department and position, from pay grade 3 to 4. Positions 0,
 * 2 and 4 have a loan of 800; positions 1 and 3 have none and leave the amount empty. The title is
 * built from the head's createTime, so it shows the bill's own day.
 */
export const adjustments = (samples: Samples) =>
  billsOf(samples, 'TG', (applicant, { createTime }, index) => {
    // Both sides come from the same function, which keeps the before and after fields in matching
    // pairs. Here dengyuxin's row serves only as the description of the target post.
    const [before, after] = [applicant, user(samples, 'dengyuxin')].map(one => placementOf(samples, one))
    return {
      bpmBizTitle: `人员调岗单-${applicant.realname}-${dayjs(createTime).format('YYYY年MM月DD日')}`,
      employeeId: applicant.empId,
      arrivalTime: `${samples.date(10, 30)} 09:00:00`,
      isExpatriate: '0',
      beforeDepartId: before.departmentId,
      beforeDepartText: before.proposerDeptText,
      beforePositionCategory: before.positionCategory,
      beforePositionLevelId: before.positionLevelId,
      beforePostId: before.positionId,
      beforeTeamId: before.teamId,
      beforeSalaryScale: payGrade(samples, 3),
      beforeVehicleSubsidies: 300,
      afterDepartId: after.departmentId,
      afterDepartIdText: after.proposerDeptText,
      afterPositionCategory: after.positionCategory,
      afterPositionLevelId: after.positionLevelId,
      afterPostId: after.positionId,
      afterTeamId: after.teamId,
      afterSalaryScale: payGrade(samples, 4),
      afterVehicleSubsidies: 500,
      adjustReason: '环评二部业务增长，需补充技术骨干。',
      isWorkHandover: '1',
      workHandoverPerson: user(samples, 'zhoumin').empId,
      isOfficeSupplies: '0',
      officeSuppliesPerson: '',
      isLoan: index % 2 ? '0' : '1',
      loanMoney: index % 2 ? '' : 800,
      attachment,
    }
  })

/**
 * The draft and the returned bill are dropped after numbering, so the remaining three keep the
 * endings 0002, 0003 and 0005. The filter compares with undefined explicitly because stage 0 is
 * falsy and has to stay.
 */
export const salaryAdjustments = (samples: Samples) =>
  billsOf(samples, 'TGTX', applicant => ({
    ...placementOf(samples, applicant),
    beforeSalaryScale: payGrade(samples, 3),
    beforeSalary: 8000,
    effectiveDate: samples.date(5, 30),
    afterSalaryScale: payGrade(samples, 4),
    afterSalary: 9500.5,
    adjustRemark: '年度考核优秀，晋升一级。',
    remark: '',
    adjustPosition: samples.of('sysPosition', row => row.name === applicant.post).id,
    providentFundUnit: company(samples),
    insuredUnit: company(samples),
    insuredBase: 9000,
    providentFundBase: 9000,
    attachment,
  })).filter(({ stage }) => stage !== undefined && stage !== 'returned')

/**
 * The bill is about a newcomer, while the applicant from stages is the one who recommends. The
 * newcomer's name therefore replaces the title, and the applicant's employeeId goes into
 * recommendId on every bill.
 */
export const onboardings = (samples: Samples) =>
  billsOf(samples, 'RZ', (applicant, { stage }, index) => {
    const { employeeId, departmentId, positionCategory, positionLevelId, positionId, teamId } = placementOf(
      samples,
      applicant,
    )
    // Taken from the registered applicants whose interviewResult is '1'. Both the title and
    // applyId come from this one row, so they name the same person.
    const person = samples.of('erpHrApplyRegisterBill', row => row.interviewResult === '1')
    // employeeId is set at stage 'done' alone; before that the bill has no such key. The placement
    // is picked field by field so that employeeNo and proposerDeptText do not slip in.
    return {
      ...{ departmentId, positionCategory, positionLevelId, positionId, teamId },
      ...(stage === 'done' && { employeeId }),
      bpmBizTitle: person.name,
      applyId: person.id,
      inductionType: index % 2 ? '4' : '1',
      recommendId: employeeId,
      probationership: '3',
      conversionSalary: 8000,
      trialSalary: 7000,
      insuredUnit: company(samples),
      insuredBase: 6500,
      workType: '1',
      arrivalTime: samples.date(5, 20),
      practicingGold: '',
      remark: '入职前提交离职证明及体检报告。',
      attachments: attachment,
    }
  })

/**
 * The quantities belong together: the two items ask for 2 and 3 people, which makes the
 * requireQuantity of 5, and from the second bill on 7 present plus 5 required gives the 12
 * planned. Change one and the others have to follow. The first bill shows a department with nobody
 * yet.
 */
export const requirements = (samples: Samples) =>
  billsOf(samples, 'GWXQ', ({ empId, deptId, orgCodeTxt }, { billNo }, index) => ({
    bpmBizTitle: `${orgCodeTxt}-${billNo}`,
    applicationId: empId,
    applicationDeptId: deptId,
    proposerDeptText: orgCodeTxt,
    teamId: samples.accountingTeam().id,
    staffingQuantity: 12,
    practicalQuantity: index ? 7 : 0,
    requireQuantity: 5,
    requireReason: '1',
    remark: '',
    attachments: attachment,
    itemList: [2, 3].map(requireQuantity => ({
      positionCategory: '2',
      postId: samples.of('sysPosition', row => row.name.endsWith('工程师')).id,
      workAddress: samples.pick(['合肥', '南京']),
      requireQuantity,
      educationalRequirements: '2',
      sexRequirements: '1',
      professionalRequirement: '1',
      workExperience: '3',
      salarySection: '8000-12000',
      expectationTime: samples.date(30, 60),
    })),
  }))
