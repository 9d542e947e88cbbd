/*
 * Declares the personnel bills, from onboarding and regular employment to adjustment, resignation,
 * post requirements and training, with their approval nodes. Most sample rows and the steps after
 * approval are imported; the training archive and the applicants are made here. Regular, resign
 * and adjust bills share a set of routes from `oncePerEmployee`, through which the app checks for
 * running bills and resumes or discards a saved one. Three kinds of training bill live in one
 * table and are told apart by `trainingType`.
 */
import { area, type Handler } from '../area'
import { say } from '../answers'
import { head, informed } from '../nodes'
import employeeFiles from './employeeFiles'
import { adjustments, onboardings, regularBills, requirements, salaryAdjustments } from './personnel/bills'
import { addHandovers, handoverList, resignations } from './personnel/resignations'
import { archive, courseOf, linkArchives, trainingBills } from './personnel/trainings'

const hr = '/api/erp/hr'
/**
 * This path and the next two serve both as table keys and as the prefix of the routes built by
 * `oncePerEmployee`, so the two cannot drift apart.
 */
const regular = `${hr}/regular/erpHrEmployeeRegularBill`
/**
 * Three of the resignation's child tables are named by adding to this path, so changing it renames
 * them as well.
 */
const resign = `${hr}/resign/erpHrEmployeeResignBill`
const adjust = `${hr}/adjust/erpHrEmployeeAdjustPostBill`
const induction = `${hr}/induction/erpHrInductionBill`
/**
 * A stem rather than a table: `Apply`, `Detail` and `Final` are added for the bills, their lines
 * and the archive.
 */
const training = `${hr}/training/erpHrTraining`
/**
 * Also a stem, completed by `Bill` and `Item`.
 */
const requirement = `${hr}/post/erpHrPostRequirement`

/**
 * The usual path of a personnel bill: the department's head, then personnel, then those informed.
 * The role names are resolved to users by the people area. Bills for regular employment have a
 * list of their own, with a pay step and the general manager in between.
 */
const nodes = [head, { name: '人力资源中心审批', role: 'personnel' }, informed]

/** An employee's bill of one kind: how many are through or under way, the saved one, and how to discard it. */
const oncePerEmployee = (path: string, status: string, discard: string): Record<string, Handler> => ({
  // The route's last part differs from bill to bill, so it is passed in as `status`.
  [`GET ${path}/${status}`]: ({ db, query }) => {
    const own = db.table(path).rows.filter(row => row.employeeId === query.employeeId)
    // Status 3 is finished and 2 under way. An employee with one bill in each of the statuses 1, 2
    // and 3 gets `success` 1 and `handle` 1; the unsubmitted one counts in neither.
    const count = (bpmStatus: string) => own.filter(row => row.bpmStatus === bpmStatus).length
    return { success: count('3'), handle: count('2') }
  },
  // Finds what the employee can still work on: bills not yet submitted, status 1, and those sent
  // back, status 4. The answer is a list, empty when there are none.
  [`GET ${path}/queryTempData`]: ({ db, query }) => ({
    records: db
      .table(path)
      .rows.filter(row => row.employeeId === query.employeeId && ['1', '4'].includes(row.bpmStatus)),
  }),
  // Changes data although it is a GET, so it must not be called just to look.
  [`GET ${path}/${discard}`]: ({ db, query }) => {
    const table = db.table(path)
    // Removes the employee's unsubmitted bills alone; one that was sent back keeps its record.
    for (const row of table.rows) if (row.employeeId === query.employeeId && row.bpmStatus === '1') table.remove(row.id)
    // The answer is the same whether or not there was anything to remove.
    return say('操作成功！')
  },
})

/**
 * One kind of training bill. `fits` ties it to the rows with this type, and the form gets the same
 * type in its address, so a bill started there comes back as the same kind. The kinds share flow,
 * nodes and the `archive` step on approval.
 */
const trainingKind = (trainingType: string, name: string) => ({
  name,
  type: 'personnel',
  icon: 'book',
  fits: { trainingType },
  flow: 'dev_erp_hr_training_apply_001',
  form: `/pages/hr/ErpHrTrainingApplyForm?trainingType=${trainingType}`,
  detail: '/pages/synergy/ErpHrTrainingApplyList',
  nodes,
  approved: archive,
})

/**
 * Bill tables pair their rows with a `bill` that names the flow, the pages and the nodes. The
 * salary adjustment has neither a number prefix nor a form, unlike its neighbours. The names of
 * the resignation's child lists appear again in the `handoverList` routes at the end, so a rename
 * has to reach both places.
 */
export default area({
  tables: {
    [regular]: {
      title: 'billNo',
      number: 'ZZ',
      rows: regularBills,
      bill: {
        name: '转正申请',
        type: 'personnel',
        flow: 'onl_erp_hr_employee_regular_bill',
        form: '/pages/hr/EmploeeRegularApply',
        detail: '/pages/synergy/erpHrEmployeeRegularBillList',
        nodes: [
          head,
          {
            name: '人力资源中心定薪',
            role: 'personnel',
            key: 'pay',
            page: '/pages/synergy/erpHrEmployeeRegularBillListBack',
          },
          { name: '总经理审批', role: 'generalManager' },
          informed,
        ],
      },
    },
    [resign]: {
      title: 'billNo',
      number: 'LZSQ',
      rows: resignations,
      children: {
        employeeTrainingList: {
          table: '/api/erp/files/employee/erpEmployeeTrainingResign',
          key: 'mainId',
          verbs: { list: 'page' },
        },
        employeeUndertakeProjects: { table: `${resign}UndertakenProject`, key: 'mainId' },
        employeeManagedProjects: { table: `${resign}LedProject`, key: 'mainId' },
        employeePostInfos: { table: `${resign}HeldPost`, key: 'mainId' },
      },
      bill: {
        name: '离职申请',
        type: 'personnel',
        flow: 'onl_erp_hr_employee_resign_bill',
        form: '/pages/hr/EmploeeLeaveApply',
        detail: '/pages/synergy/erpHrEmployeeResignBillForm',
        nodes,
      },
    },
    [adjust]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'TG',
      rows: adjustments,
      numeric: ['isOfficeSupplies'],
      bill: {
        name: '人员调岗单',
        type: 'personnel',
        flow: 'onl_erp_hr_employee_adjust_post_bill',
        form: '/pages/work/ErpHrEmployeeAdjustPostBillForm',
        detail: '/pages/synergy/erpHrEmployeeAdjustPostBillForm',
        nodes,
      },
    },
    [`${hr}/adjust/erpHrPostSalaryAdjustment`]: {
      title: 'billNo',
      rows: salaryAdjustments,
      bill: {
        name: '调岗调薪申请',
        type: 'personnel',
        flow: 'onl_erp_hr_post_salary_adjustment',
        detail: '/pages/synergy/erpHrPostSalaryAdjustmentList',
        nodes,
      },
    },
    [induction]: {
      verbs: { queryInductionByEmployeeId: 'one' },
      numeric: ['inductionType'],
      rows: onboardings,
      title: 'billNo',
      number: 'RZ',
      bill: {
        name: '入职申请',
        type: 'personnel',
        flow: 'onl_erp_hr_induction_bill',
        form: '/pages/hr/ErpHrInductionBill',
        detail: '/pages/synergy/erpHrInductionBillList',
        nodes,
      },
    },
    [`${requirement}Bill`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'GWXQ',
      rows: requirements,
      numeric: ['staffingQuantity', 'practicalQuantity', 'requireQuantity'],
      children: {
        itemList: {
          table: `${requirement}Item`,
          key: 'billId',
          within: 'list',
          coded: { workExperience: 'work_experience' },
          verbs: { queryByBillId: 'page' },
        },
      },
      bill: {
        name: '岗位需求申请',
        type: 'personnel',
        flow: 'onl_erp_hr_post_requirement_bill',
        form: '/pages/hr/ErpHrPostRequirementBillForm',
        detail: '/pages/synergy/erpHrPostRequirementBillList',
        nodes,
      },
    },
    [`${training}Apply`]: {
      title: 'billNo',
      number: 'PX',
      // Makes the rows for each training type under a prefix of its own. The keys have to equal
      // the types given to `trainingKind` below, since a row of another type would fit none of the
      // three bills.
      rows: samples =>
        Object.entries({ apply: 'PXSQ', change: 'BGPXSQ', cancel: 'ZFPXSQ' }).flatMap(([type, prefix]) =>
          trainingBills(samples, type, prefix),
        ),
      children: { erpHrTrainingDetailList: { table: `${training}Detail`, key: 'billId' } },
      bill: [
        trainingKind('apply', '培训申请'),
        trainingKind('change', '培训申请变更'),
        trainingKind('cancel', '培训申请作废'),
      ],
    },
    [`${training}Detail`]: { verbs: { allList: 'page' } },
    [`${training}Final`]: {
      verbs: { allList: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'finalNo',
      coded: { status: 'training_status' },
      // Needs the users to exist already, because a record takes its handler from them.
      rows: samples => {
        // The archive is shared between two of the named people, so either one finds records of
        // their own after signing in.
        const people = samples.db
          .table('/api/erpmng/sys/user')
          .rows.filter(user => ['zhoumin', 'linhao'].includes(user.username))
        return samples.times(28, 700).map((createTime, index) => {
          // The handlers take turns, which gives both of them fourteen of the 28 records.
          const handler = people[index % people.length]
          // The number joins the year of creation and a falling counter: index 0 in 2025 gives
          // PXDA20250280, the last one ends in 0253. The two status fields follow the course's
          // fields and so win over them. Records 8, 17 and 26 are void, the others normal.
          return {
            createTime,
            createBy: handler.username,
            finalNo: `PXDA${createTime.slice(0, 4)}${String(280 - index).padStart(4, '0')}`,
            ...courseOf(samples, handler, createTime),
            changeStatus: 'unchanged',
            status: index % 9 === 8 ? 'void' : 'normal',
          }
        })
      },
    },
    // Applicants for a post; those who passed the interview may be taken on.
    [`${hr}/apply/erpHrApplyRegisterBill`]: {
      verbs: { list2: 'page', queryBillById: 'record' },
      title: 'name',
      search: ['name'],
      // Sixteen applicants, with the gender following the index so that it suits the given name.
      // Every fourth, at index 3, 7, 11 and 15, failed the interview, which leaves twelve who may
      // be taken on. The interview falls on the day of the application, cut from the first ten
      // characters of its time.
      rows: samples =>
        samples.times(16, 60).map((createTime, index) => ({
          createTime,
          name: `${samples.pick([...'陈吴郑冯蒋沈韩'])}${samples.pick(index % 2 ? ['晓雯', '佳宁', '思琪'] : ['一鸣', '浩然', '立新'])}`,
          gender: index % 2 ? '2' : '1',
          phone: samples.phone(),
          applyPosition: samples.of('/api/erpmng/sys/sysPosition').id,
          workTime: samples.pick(['1', '2', '3']),
          actualInterviewTime: createTime.slice(0, 10),
          interviewResult: index % 4 === 3 ? '2' : '1',
          talentLabel: samples.pick(['1', '2']),
        })),
    },
  },

  dictionaries: {
    training_category: ['内部培训', '外部培训', '证书考试'],
    training_status: { normal: '正常', void: '作废' },
    work_time: ['应届', '1-3 年', '3 年以上'],
    interview_result: ['通过', '未通过'],
    talent_label: ['骨干', '储备'],
  },
  coded: {
    gender: 'gender',
    trainingCategory: 'training_category',
    workTime: 'work_time',
    interviewResult: 'interview_result',
    talentLabel: 'talent_label',
    positionCategory: 'position_category',
    beforePositionCategory: 'position_category',
    afterPositionCategory: 'position_category',
    highestDegree: 'highest_degree',
    employeeType: 'employee_type',
    resignType: 'resign_type',
    trainingServiceLimit: 'training_service_limit',
    requireReason: 'require_reason',
    educationalRequirements: 'educational_requirements',
    sexRequirements: 'sex_requirements',
    professionalRequirement: 'professional_requirement',
    inductionType: 'induction_type',
    probationership: 'probationership',
    workType: 'work_type',
    isExpatriate: 'yes_or_no',
    isWorkHandover: 'YES_OR_NO',
    isOfficeSupplies: 'YES_OR_NO',
    isLoan: 'YES_OR_NO',
  },

  buildsOn: [employeeFiles],
  samples(samples) {
    addHandovers(samples)
    linkArchives(samples)
  },

  routes: {
    [`GET ${resign}/loadProjectsUndertakerByUser`]: handoverList('employeeUndertakeProjects'),
    [`GET ${resign}/loadProjectsManagedByUser`]: handoverList('employeeManagedProjects'),
    [`GET ${resign}/queryListByEmp`]: handoverList('employeePostInfos'),
    ...oncePerEmployee(regular, 'querySuccessRegularByEmployeeId', 'editRegularByEmployeeId'),
    ...oncePerEmployee(resign, 'querySuccessResignByEmployeeId', 'editResignByEmployeeId'),
    ...oncePerEmployee(adjust, 'queryHandleAdjustmentByEmployeeId', 'editAdjustmentByEmployeeId'),
  },
})
