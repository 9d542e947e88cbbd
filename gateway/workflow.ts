/*
 * Moves bills through their approval steps and keeps the state in memory: the processes, and the
 * tasks that point to them. `start` builds the steps, `complete` and `reject` close a task, and
 * `#goTo` sets the place and makes new tasks through `#ask`, or ends the process in `#finish`.
 * `process.at` is -1 while the applicant has the bill, else the index of the step, and equals the
 * number of steps at the end. The bill's own row carries the status, written by `#status`. A
 * refusal ends the call, so checks come first.
 */
import dayjs from 'dayjs'
import { refuse } from './answers'
import type { Bill, Row } from './area'
import type { Areas } from './areas'
import type { Db } from './db'
import { hash } from './hash'
import { namesOf, writeHistory } from './workflow/history'
import type { Decision, HistoryEntry, KeptWorkflow, Process, Task } from './workflow/process'
import { Roads } from './workflow/roads'

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

/** The processes whose bills bear the process's id. Of all others only their tasks name it. */
const namedInBill =
  /(project_apply_00\d|task_distribution_002|achievements_extraction|contract_manager_00\d|team_cut_bill|invoice_application_bill|post_requirement_bill)$/

/** Bills on their way to approval: who has them, who had them, and what was said. */
export class Workflow {
  readonly roads: Roads
  readonly processes: Process[]
  readonly tasks: Task[]
  /** The approvers that an applicant chose before starting, by the bill's id. */
  readonly #chosen = new Map<string, Row[]>()
  /**
   * Last serial number given out, shared by processes and tasks; it must be kept with them or ids
   * would repeat.
   */
  #count: number

  constructor(
    readonly db: Db,
    readonly areas: Areas,
    { processes, tasks, count }: KeptWorkflow = { processes: [], tasks: [], count: 0 },
  ) {
    this.roads = new Roads(db, areas)
    this.processes = processes
    this.tasks = tasks
    this.#count = count
  }

  keep(): KeptWorkflow {
    return { processes: this.processes, tasks: this.tasks, count: this.#count }
  }

  /**
   * Nineteen digits: a 1, nine from a constant hash and nine for the count, 000000001 for the
   * first. Ids differ only by the count.
   */
  newId() {
    this.#count++
    return `1${String(hash('workflow')).padStart(10, '0').slice(-9)}${String(this.#count).padStart(9, '0')}`
  }

  // --- Before the start ---

  choose(dataId: string, nodes: Row[]) {
    this.roads.bill(dataId)
    this.#chosen.set(dataId, nodes)
  }

  start(request: { id: string; flowCode: string; formUrlMobile?: string }, applicant: string, at = now()): Process {
    const row = this.roads.bill(request.id)
    if (this.running(request.id)) refuse('该单据的流程已启动，请勿重复提交！')
    const bill = this.roads.kind(request.id, request.flowCode, request.formUrlMobile)
    const chosen = this.#chosen.get(request.id)
    // An approver list sent for a step replaces the step's own: `a,,b` becomes two people, and an
    // empty one leaves nobody, which is refused below unless the step is only a copy.
    const steps = this.roads.steps(bill, row, request.flowCode).map(step => {
      const choice = chosen?.find(node => node.nodeId === step.key)?.execUser
      return choice === undefined ? step : { ...step, users: String(choice).split(',').filter(Boolean) }
    })
    const empty = steps.find(step => !step.cc && !step.users.length)
    if (empty) refuse(`节点【${empty.name}】未配置执行人！`)

    // A returned bill goes on with its old process and id, while steps and title are made anew.
    const returned = this.processes.find(process => process.dataId === request.id && process.state === 'returned')
    const { name, type, flow, detail, returnsTo } = bill
    const process: Process = returned ?? {
      id: this.newId(),
      dataId: request.id,
      flow: request.flowCode,
      bill: { name, type, flow, detail, returnsTo },
      title: '',
      applicant,
      startTime: at,
      steps,
      at: -1,
      state: 'running',
      history: [],
    }
    if (!returned) this.processes.push(process)
    Object.assign(process, { steps, state: 'running', title: this.#title(bill, row, applicant) })
    writeHistory(this, process, {
      name: 'start',
      taskName: returned ? '重新提交' : '发起申请',
      by: applicant,
      from: at,
      at,
      outcome: '已完成',
    })
    this.#goTo(process, 0, at)
    return process
  }

  // --- Decisions ---

  claim(taskId: string, username: string) {
    const task = this.#open(taskId)
    if (task.assignee) refuse('该任务已被签收！')
    if (!task.candidates.includes(username)) refuse('您无权签收该任务！')
    task.assignee = username
  }

  ignore(taskId: string, username: string) {
    this.#open(taskId).ignoredBy.push(username)
  }

  complete(decision: Decision, username: string, at = now()) {
    const task = this.#own(decision.taskId, username)
    const { process } = task
    if (Number(decision.processModel) === 3) {
      // Only a step before the present one will do: from step 1 just 0, and from the applicant's
      // -1 none.
      const target = process.steps.findIndex(step => step.key === decision.rejectModelNode)
      if (target < 0 || target >= task.step) refuse('请选择退回节点！')
      this.#close(task, decision, `退回至${process.steps[target].name}`, at)
      return this.backTo(process, target, at)
    }
    const next = this.transitions(task.id).transitionList.map(({ nextnode }) => nextnode)
    if (decision.nextnode && decision.nextnode !== next.join(',')) refuse('流转节点不存在，请刷新后重试！')
    this.#close(task, decision, '已完成', at)
    const step = process.steps[task.step]
    // In an ordered step with users xu and gao, xu's consent asks gao next; after gao there is
    // nobody, and the process moves on. The step is undefined for the applicant's task at -1.
    const after = step?.order ? step.users[step.users.indexOf(username) + 1] : undefined
    if (after) return this.#ask(process, task.step, step.name, [after], at)
    // A step that asks many has an open task for each person, and is left only when the last is
    // closed.
    const waiting = this.tasks.some(other => other.process === process && !other.endTime && !other.cc)
    if (!waiting) this.#goTo(process, task.step + 1, at)
  }

  backTo(process: Process, step: number, at = now()) {
    this.#drop(process)
    this.#goTo(process, step, at)
  }

  /** Back to whoever started it. */
  reject(decision: Decision, username: string, at = now()) {
    const task = this.#own(decision.taskId, username)
    const { process } = task
    this.#close(task, decision, '退回发起人', at)
    this.#drop(process)
    process.at = -1
    // Here the process keeps running and the applicant gets a task; completing it leads to step 0.
    // Otherwise the process stops as returned and waits for a new `start`.
    if (process.bill.returnsTo) return this.#ask(process, -1, '申请人修改', [process.applicant], at)
    process.state = 'returned'
    this.#status(process, '4')
  }

  /** The applicant takes the bill back. */
  withdraw(dataId: string) {
    const process = this.running(dataId)
    if (!process) return
    this.#drop(process)
    // Removed outright, so a new start gets a new process id, unlike a returned one.
    this.processes.splice(this.processes.indexOf(process), 1)
    this.#status(process, '1')
  }

  // --- Where things stand ---

  running(dataId: string) {
    // The stored id is a string, so a number is converted before comparing.
    return this.processes.find(process => process.dataId === String(dataId) && process.state === 'running')
  }

  waiting(process: Process) {
    return this.tasks.find(task => task.process === process && !task.endTime)
  }

  /** A running bill is changed only by whoever has it on the table. */
  mayEdit(process: Process, user: Row) {
    // A task still to be claimed has an empty assignee, so its candidates cannot edit yet.
    return this.tasks.some(task => task.process === process && !task.endTime && task.assignee === user.username)
  }

  task(taskId: string) {
    return this.tasks.find(task => task.id === taskId) ?? refuse('该任务不存在！')
  }

  process(id: string) {
    return this.processes.find(process => process.id === id) ?? refuse('该流程不存在！')
  }

  transitions(taskId: string) {
    const task = this.task(taskId)
    const { steps } = task.process
    // For the applicant's task at -1 this is step 0. The `Math.max` below serves the same case: a
    // plain `slice(0, -1)` would offer all steps but the last to go back to.
    const next = steps[task.step + 1]
    return {
      taskName: task.name,
      transitionList: [{ nextnode: next?.key ?? 'end', nextnodeName: next?.name ?? '结束' }],
      isRejectNode: task.step > 0 ? 1 : 0,
      rejectNodeTask: steps
        .slice(0, Math.max(0, task.step))
        .filter(step => !step.cc)
        .map(step => ({ NAME_: step.name, TASK_DEF_KEY_: step.key })),
    }
  }

  // --- Inside ---

  #title(bill: Bill, row: Row, applicant: string) {
    return `【${bill.name}】${row.bpmBizTitle || `${namesOf(this.db, [applicant])}-${row.billNo ?? row.id}`}`
  }

  #goTo(process: Process, index: number, at: string): void {
    process.at = index
    const step = process.steps[index]
    if (!step) return this.#finish(process, at)
    this.#status(process, '2')
    const row = this.db.record(process.dataId)
    // Worked out on arrival, from the row as it then is, and in place of the people set at the
    // start.
    if (step.late && row) step.users = this.areas.roles[step.role](row, this.roads.applicantOf(row), this.db)
    // A copy is a task already ended when made, so it blocks nothing, and the process goes
    // straight on.
    if (step.cc) {
      if (step.users.length)
        this.tasks.push({ ...this.#newTask(process, index, step.name, step.users, at), cc: true, endTime: at })
      return this.#goTo(process, index + 1, at)
    }
    // An ordered step asks its first person only; `complete` asks the others.
    const asked = step.order ? step.users.slice(0, 1) : step.users
    // Many means a task for each person asked. Otherwise they share one, which belongs to the
    // first name or, in a step to be claimed, to nobody yet.
    if (step.many) for (const user of asked) this.#ask(process, index, step.name, [user], at)
    else this.#ask(process, index, step.name, asked, at, step.claim)
  }

  #ask(process: Process, step: number, name: string, users: string[], at: string, claim = false) {
    this.tasks.push({ ...this.#newTask(process, step, name, users, at), assignee: claim ? '' : users[0] })
  }

  #newTask(process: Process, step: number, name: string, candidates: string[], beginTime: string): Task {
    return {
      id: this.newId(),
      process,
      step,
      name,
      candidates,
      assignee: '',
      beginTime,
      endTime: '',
      cc: false,
      ignoredBy: [],
    }
  }

  #finish(process: Process, at: string) {
    process.state = 'finished'
    writeHistory(this, process, { name: 'end', taskName: '结束', by: '', from: at, at, outcome: '已完成' })
    this.#status(process, '3')
    const row = this.db.record(process.dataId)
    if (!row) return
    row.bpmEndTime = at
    // The process stores just a few plain fields of its bill, so the effects are looked up by the
    // bill's name.
    const kind = this.roads.kindsOf(row).find(bill => bill.name === process.bill.name)
    for (const effect of [kind?.approved, kind?.books]) effect?.(this.db.tableOf(row.id)!.whole(row), this.db)
  }

  #status(process: Process, bpmStatus: string) {
    const row = this.db.record(process.dataId)
    if (!row) return
    // Status 2 gives 1, 3 gives 2, and others such as 1 and 4 give 0.
    Object.assign(row, { bpmStatus, checkStatus: { 2: 1, 3: 2 }[bpmStatus] ?? 0 })
    if (namedInBill.test(process.flow)) row.processInstanceId = process.id
  }

  #open(taskId: string) {
    const task = this.task(taskId)
    if (task.endTime) refuse('该任务已处理，请勿重复操作！')
    return task
  }

  #own(taskId: string, username: string) {
    const task = this.#open(taskId)
    if (!task.assignee) refuse('请先签收任务！')
    if (task.assignee !== username) refuse('您无权处理该任务！')
    return task
  }

  #close(task: Task, decision: Decision, outcome: string, at: string) {
    task.endTime = at
    const files = JSON.parse(decision.fileList || '[]') as HistoryEntry['bpmFiles']
    writeHistory(this, task.process, {
      name: task.name,
      taskName: task.name,
      key: task.process.steps[task.step]?.key,
      by: task.assignee,
      from: task.beginTime,
      at,
      outcome,
      remarks: decision.reason,
      files,
    })
  }

  /** Colleagues who were asked at the same node need not decide any more. */
  #drop(process: Process) {
    // Collected first, because removing from the array while looping over it would skip tasks.
    // Closed ones stay.
    const open = this.tasks.filter(task => task.process === process && !task.endTime)
    for (const task of open) this.tasks.splice(this.tasks.indexOf(task), 1)
  }
}
