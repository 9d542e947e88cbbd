/*
 * Lets people book their working hours by day and sends the days for approval. A sheet holds one
 * day of one person, and a flow carries one or more sheets to the approver; sheet.bpmFlowId leads
 * from the sheet to its flow, and the flow lists its days. The status of that flow decides whether
 * a sheet counts as sent, and from this follow the histories and what may be filled in. Sheets
 * marked isMissed are past days to be made up and are kept apart from today's sheet.
 */
import dayjs from 'dayjs'
import { refuse, say } from '../answers'
import { area, type Call, type Row } from '../area'
import type { Db } from '../db'
import { head } from '../nodes'
import { paged } from '../paging'
import type { Samples } from '../samples'
import { planOf } from './taskDistribution/plan'

const sheets = '/api/erp/hours/workmain/erpWorkingHours'
const rows = '/api/erp/hours/workdetail/erpWorkingHoursDetailed'
const flows = '/api/erp/hours/flow/erpWorkingFlow'

const today = () => dayjs().format('YYYY-MM-DD')

/** Working days of last week that somebody has left out. */
const missedDays = () => {
  // dayjs counts Sunday as 0, so (day + 6) % 7 gives the days since Monday. On a Wednesday that is
  // 2, and going back 9 days reaches last week's Monday; on a Sunday it is 6, and 13 days lead
  // there.
  const monday = dayjs().subtract(7 + ((dayjs().day() + 6) % 7), 'day')
  // Monday, Wednesday and Thursday.
  return [0, 2, 3].map(day => monday.add(day, 'day').format('YYYY-MM-DD'))
}

/** How people fill in their hours; everybody else is an ordinary user. */
const userTypes: Record<string, string> = {
  hezhiyuan: 'white',
  chenjianguo: 'coordinator',
  gaowei: 'product_coordinator',
  yaozhiheng: 'r_and_d_coordinator',
}

/** The tasks that a person books hours on: those distributed to them, and samples: none in the offices, many for a few. */
function tasksOf(db: Db, user: Row): Row[] {
  // The named users have fixed counts. For others the orgCode decides: A01 itself and A01A01 to
  // A01A05 get 0, the rest 5. The count covers the samples only, so distributed tasks come on top.
  const count =
    { zhaolei: 15, linhao: 1, zhoumin: 4 }[user.username as string] ?? (/^A01A0[1-5]$|^A01$/.test(user.orgCode) ? 0 : 5)
  const all = db.table('erpOmcProjectTask').rows
  const isMember = (task: Row) => planOf(task, db).distributionDtList.some(row => row.projectMember === user.empId)
  const distributed = all.filter(task => task.distributionId && isMember(task))
  // The digits after the first two characters of workNo shift the window, so that people see
  // different tasks: 0123 gives 123 % 50 = 23, and with a count of 5 the tasks 23 to 27. Near the
  // end of the list there may be fewer.
  const start = Number(user.workNo.slice(2)) % 50
  const samples = all.filter(task => task.projectLeading && !task.distributionId).slice(start, start + count)
  // Every fourth task of the joined list is marked as development, the others as product. The kind
  // therefore depends on the position, not on the task.
  return [...distributed, ...samples].map((task, index) => ({
    id: `${task.id}`,
    projectTaskId: task.id,
    projectName: task.projectName,
    categoryName: task.categoryName,
    isRdTask: index % 4 === 3 ? 'development' : 'product',
  }))
}

const ownSheets = ({ db, user }: Pick<Call, 'db' | 'user'>) =>
  db.table(sheets).rows.filter(sheet => sheet.createBy === user.username)
/**
 * A missed sheet never stands for today, even if its day were the same.
 */
const todaysSheet = (call: Call) => ownSheets(call).find(sheet => sheet.vestingDay === today() && !sheet.isMissed)
/**
 * Sent means that the flow has status 2 or 3. No sheet, or a sheet whose flow isn't found, counts
 * as not sent.
 */
const isSent = ({ db }: Pick<Call, 'db'>, sheet?: Row) => ['2', '3'].includes(db.record(sheet?.bpmFlowId)?.bpmStatus)

const dayOf = (sheet: Row) => ({ workId: sheet.id, vestingDay: sheet.vestingDay, resetRemark: sheet.resetRemark ?? '' })

/**
 * A new flow starts with status 1, which isSent doesn't accept, so its sheets stay open until the
 * status changes. The title joins the name, the kind and all days.
 */
function addFlow(db: Db, user: Row, billNo: string, kind: 'fill_in' | 'miss', days: Row[]) {
  return db.table(flows).add({
    createBy: user.username,
    kind,
    billNo,
    bpmStatus: '1',
    bpmBizTitle: `${user.realname}-${kind === 'miss' ? '工时补填' : '工时填报'}-${days.map(day => day.vestingDay).join('、')}`,
    flowHoursDetailedList: days.map(dayOf),
  })
}

/** Three days that wait to be made up, and yesterday's sheets of a department whose head has not looked at them yet. */
function makeSheets(samples: Samples) {
  const people = samples.db.table('/api/erpmng/sys/user').rows
  // more is spread last, so a caller can replace the task list that is filled in by default.
  const sheet = (user: Row, vestingDay: string, more: object) => ({
    createBy: user.username,
    vestingDay,
    userType: userTypes[user.username] ?? '',
    statisticalStatus: 'no',
    alearyFillButUnStatic: 'no',
    workingHoursDetailedList: tasksOf(samples.db, user),
    ...more,
  })
  const late = people.find(user => user.username === 'zhaolei')!
  // At most two people of that department, without the one user who is left out by name.
  const colleagues = people.filter(user => user.orgCode === 'A01A06A02' && user.username !== 'dengyuxin').slice(0, 2)
  return [
    ...missedDays().map((day, index) =>
      sheet(late, day, { isMissed: true, resetRemark: index === 1 ? '与考勤记录不符，请重新填报。' : '' }),
    ),
    ...colleagues.map(user => {
      // The five values add up to a day of 8 hours and include a half hour and a zero. They are
      // given out by position, so a sixth task would have no hours.
      const hours = [3, 2.5, 1.5, 1, 0]
      return sheet(user, dayjs().subtract(1, 'day').format('YYYY-MM-DD'), {
        alearyFillButUnStatic: 'yes',
        workingHoursDetailedList: tasksOf(samples.db, user).map((task, index) => ({
          ...task,
          fillHours: hours[index],
        })),
      })
    }),
  ]
}

const bill = {
  type: 'development',
  // The second name is the one under which waiting approvals are counted.
  flow: ['dev_erp_working_flow_001', 'process1755068643356'],
  detail: '/pages/synergy/ErpOmcTaskTimeList',
  menu: false,
  nodes: [head],
}

export default area({
  tables: {
    [sheets]: {
      verbs: { getBillNo: 'number', edit: 'edit' },
      number: 'GSTB',
      children: { workingHoursDetailedList: { table: rows, key: 'workId' } },
      rows: makeSheets,
    },
    [flows]: {
      verbs: { add: false, edit: false },
      title: 'billNo',
      // Reads the sheets, so those must be made first. Missed days get no flow here, as they are
      // still waiting to be filled in. The index fits into the minute and the number as a single
      // digit, because makeSheets yields at most two sheets that are not missed: 17:40 and 0001,
      // then 17:41 and 0002.
      rows: ({ db }) =>
        db
          .table(sheets)
          .rows.filter(sheet => !sheet.isMissed)
          .map((sheet, index) => {
            const name = db.table('/api/erpmng/sys/user').rows.find(user => user.username === sheet.createBy)!.realname
            return {
              createBy: sheet.createBy,
              createTime: `${sheet.vestingDay} 17:4${index}:00`,
              kind: 'fill_in',
              billNo: `GSTB${sheet.vestingDay.replace(/-/g, '')}000${index + 1}`,
              bpmBizTitle: `${name}-工时填报-${sheet.vestingDay}`,
              flowHoursDetailedList: [dayOf(sheet)],
              stage: 0,
            }
          }),
      bill: [
        {
          ...bill,
          name: '工时填报',
          form: '/pages/taskTimeSubmit/submitThisWeekTaskTime?iptStatus=pierce',
          fits: { kind: 'fill_in' },
        },
        {
          ...bill,
          name: '工时补填',
          form: '/pages/taskTimeSubmit/submitLastWeekTaskTime?iptStatus=fillLastWeek',
          fits: { kind: 'miss' },
        },
      ],
    },
  },

  menu: [
    {
      group: '工时管理',
      title: '查看今日工时',
      page: '/pages/taskTimeSubmit/submitThisWeekTaskTime?iptStatus=viewThisDay',
      icon: 'clock',
    },
  ],

  dictionaries: { task_kind: { development: '研发项目', product: '生产项目' } },
  coded: { isRdTask: 'task_kind' },

  routes: {
    'GET /api/erp/hours/personneltype/erpProductionPersonnelType/getUserTypeByUserId': ({ user }) => ({
      type: userTypes[user.username] ?? '',
    }),
    // thisDay is 'not' for somebody without tasks, 'yes' once today's sheet is sent and 'no'
    // before. lastWeek stays 'no' while a single missed day is unsent: with two of three sent it
    // is still 'no'. lastWeekFillIn becomes 'miss' only if there were missed days and all of them
    // are sent.
    [`GET ${sheets}/canFillIn`]: call => {
      const missed = ownSheets(call).filter(sheet => sheet.isMissed)
      const open = missed.some(sheet => !isSent(call, sheet))
      return {
        thisDay: !tasksOf(call.db, call.user).length ? 'not' : isSent(call, todaysSheet(call)) ? 'yes' : 'no',
        lastWeek: open ? 'no' : 'yes',
        thisDayFillIn: 'fill_in',
        lastWeekFillIn: missed.length && !open ? 'miss' : 'fill_in',
      }
    },

    [`GET ${sheets}/queryWorkingHours`]: ({ user }) => ({
      vestingDay: today(),
      userType: userTypes[user.username] ?? '',
      statisticalStatus: 'no',
      alearyFillButUnStatic: 'no',
    }),
    [`GET ${rows}/findThisWeekTask`]: ({ db, user, query }) => paged(tasksOf(db, user), query),
    [`GET ${rows}/findHistoryWeekTask`]: ({ db, query }) => paged(db.table(rows).find({ workId: query.workId }), query),
    [`GET ${sheets}/today`]: call => todaysSheet(call) ?? null,
    [`GET ${sheets}/queryHistoryWorkingHours`]: call => {
      // Either the missed sheets or the ordinary ones, never both. Boolean is needed because
      // sheets without the flag hold undefined, not false.
      const isMissed = call.query.fillInType === 'miss'
      return paged(
        ownSheets(call).filter(sheet => Boolean(sheet.isMissed) === isMissed && isSent(call, sheet)),
        call.query,
      )
    },
    [`GET ${sheets}/queryDayHistoryWorkingHours`]: call =>
      ownSheets(call).filter(sheet => sheet.isMissed && !isSent(call, sheet)),

    /** One sheet a day; the answer names the flow that will carry it. */
    [`POST ${sheets}/add`]: call => {
      const { db, user, body } = call
      if (todaysSheet(call)) return refuse('今日工时已存在，请勿重复新增！')
      // The owner and the day are set after the body is spread, so the request can't choose them,
      // and an id in the body is dropped.
      const sheet = db.table(sheets).add({ ...body, id: undefined, createBy: user.username, vestingDay: today() })
      // The sheet is stored before the flow, because the flow lists the sheet's id. The flow's id
      // is then written back to the sheet, where isSent and the withdrawal look for it.
      sheet.bpmFlowId = addFlow(db, user, body.billNo, 'fill_in', [sheet]).id
      return say('添加成功！', sheet.bpmFlowId)
    },
    [`DELETE ${sheets}/delete`]: ({ db, workflow, query, body }) => {
      const sheet = db.record(query.id ?? body?.id) ?? refuse('未找到对应数据！')
      // Only an explicit 'no' allows the withdrawal; a sheet without this status is refused too.
      if (sheet.statisticalStatus !== 'no') return refuse('工时已统计，不能撤回！')
      // The process is withdrawn while its flow row still exists; the flow and then the sheet are
      // removed after that.
      workflow.withdraw(sheet.bpmFlowId)
      db.table(flows).remove(sheet.bpmFlowId)
      db.table(sheets).remove(sheet.id)
      return say('撤回成功！')
    },
    /** The same number brings the same flow, with the days that are named now. */
    [`POST ${flows}/initWorkFlow`]: ({ db, user, body }) => {
      // Ids that lead to no record are dropped: from '7,8,9' with 8 unknown, the days of 7 and 9
      // remain. Without workIds the list comes out empty.
      const days = String(body.workIds)
        .split(',')
        .flatMap(id => db.record(id) ?? [])
      const known = db.table(flows).rows.find(flow => flow.billNo === body.billNo)
      const flow = known ?? addFlow(db, user, body.billNo, 'miss', days)
      // Replaces the days instead of adding to them, so repeating the request doesn't double them.
      flow.flowHoursDetailedList = days.map(dayOf)
      return flow
    },
  },
})
