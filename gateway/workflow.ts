import dayjs from 'dayjs'
import { refuse } from './answers'
import type { Bill, Node, Row } from './area'
import type { Areas } from './areas'
import { hash, inventions, type Db } from './db'
import { head, informed } from './nodes'
import type { Decision, HistoryEntry, KeptWorkflow, Process, Step, Task } from './process'

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

/** The usual road of a bill that declares none. */
const usualNodes: Node[] = [head, { name: '财务审核', role: 'accountant' }, informed]

/** Bills on their way to approval: who has them, who had them, and what was said. */
export class Workflow {
  readonly processes: Process[]
  readonly tasks: Task[]
  /** The approvers that an applicant chose before starting, by the bill's id. */
  readonly #chosen = new Map<string, Row[]>()
  #count: number

  constructor(
    readonly db: Db,
    readonly areas: Areas,
    { processes, tasks, count }: KeptWorkflow = { processes: [], tasks: [], count: 0 },
  ) {
    this.processes = processes
    this.tasks = tasks
    this.#count = count
  }

  keep(): KeptWorkflow {
    return { processes: this.processes, tasks: this.tasks, count: this.#count }
  }

  // --- Before the start ---

  /** The nodes of a bill's process with the people who may decide there. */
  nodes(dataId: string, flow: string): Row[] {
    const row = this.#bill(dataId)
    return this.#steps(this.#kind(dataId, flow), row, flow).map(step => ({
      id: `${dataId}-${step.key}`,
      nodeId: step.key,
      nodeName: step.name,
      taskType: step.cc ? 'ServiceTask' : 'UserTask',
      execUser: step.users.join(','),
      isSelectDisabled: step.fixed ? '0' : '1',
      isMultAssignee: step.many || step.order || step.claim ? '1' : '0',
      isSequenceApprove: step.order ? '1' : '0',
    }))
  }

  choose(dataId: string, nodes: Row[]) {
    this.#bill(dataId)
    this.#chosen.set(dataId, nodes)
  }

  start(request: { id: string; flowCode: string; formUrlMobile?: string }, applicant: string, at = now()): Process {
    const row = this.#bill(request.id)
    if (this.running(request.id)) refuse('该单据的流程已启动，请勿重复提交！')
    const bill = this.#kind(request.id, request.flowCode, request.formUrlMobile)
    const chosen = this.#chosen.get(request.id)
    const steps = this.#steps(bill, row, request.flowCode).map(step => {
      const choice = chosen?.find(node => node.nodeId === step.key)?.execUser
      return choice === undefined ? step : { ...step, users: String(choice).split(',').filter(Boolean) }
    })
    const empty = steps.find(step => !step.cc && !step.users.length)
    if (empty) refuse(`节点【${empty.name}】未配置执行人！`)

    const returned = this.processes.find(process => process.dataId === request.id && process.state === 'returned')
    const { name, type, flow, detail, returnsTo } = bill
    const process: Process = returned ?? {
      id: this.#newId(),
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
    this.#write(process, {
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
      const target = process.steps.findIndex(step => step.key === decision.rejectModelNode)
      if (target < 0 || target >= task.step) refuse('请选择退回节点！')
      this.#close(task, decision, `退回至${process.steps[target].name}`, at)
      this.#drop(process)
      return this.#goTo(process, target, at)
    }
    const next = this.transitions(task.id).transitionList.map(({ nextnode }) => nextnode)
    if (decision.nextnode && decision.nextnode !== next.join(',')) refuse('流转节点不存在，请刷新后重试！')
    this.#close(task, decision, '已完成', at)
    const step = process.steps[task.step]
    const after = step?.order ? step.users[step.users.indexOf(username) + 1] : undefined
    if (after) return this.#ask(process, task.step, step.name, [after], at)
    const waiting = this.tasks.some(other => other.process === process && !other.endTime && !other.cc)
    if (!waiting) this.#goTo(process, task.step + 1, at)
  }

  /** Back to whoever started it. */
  reject(decision: Decision, username: string, at = now()) {
    const task = this.#own(decision.taskId, username)
    const { process } = task
    this.#close(task, decision, '退回发起人', at)
    this.#drop(process)
    process.at = -1
    if (process.bill.returnsTo) return this.#ask(process, -1, '申请人修改', [process.applicant], at)
    process.state = 'returned'
    this.#status(process, '4')
  }

  /** Whoever a process waits for decides; false when it waits for nobody. */
  decide(process: Process, how: 'complete' | 'reject', at = now()) {
    const task = this.waiting(process)
    if (!task) return false
    task.assignee ||= task.candidates[0]
    const reason = how === 'reject' ? '请补充附件后重新提交。' : '同意'
    const decision = { taskId: task.id, reason, processModel: 1, nextnode: '', rejectModelNode: '', fileList: '[]' }
    this[how](decision, task.assignee, at)
    return true
  }

  /** Takes a running bill forward or back to the node with this key, back to its applicant, or to its end. */
  bring(dataId: string, to: string) {
    const process = this.running(dataId) ?? refuse('该单据不在审批中！')
    if (to === 'returned') return void this.decide(process, 'reject')
    const index = to === 'done' ? process.steps.length : process.steps.findIndex(step => step.key === to)
    if (index < 0) refuse(`流程没有节点“${to}”！`)
    if (index < process.at) {
      this.#drop(process)
      this.#goTo(process, index, now())
    }
    while (process.at < index) this.decide(process, 'complete')
    const task = this.waiting(process)
    if (task) task.assignee ||= task.candidates[0]
  }

  /** The applicant takes the bill back. */
  withdraw(dataId: string) {
    const process = this.running(dataId)
    if (!process) return
    this.#drop(process)
    this.processes.splice(this.processes.indexOf(process), 1)
    this.#status(process, '1')
  }

  // --- What the lists and pages ask ---

  running(dataId: string) {
    return this.processes.find(process => process.dataId === String(dataId) && process.state === 'running')
  }

  waiting(process: Process) {
    return this.tasks.find(task => task.process === process && !task.endTime)
  }

  /** The kinds that a record can be of, the most particular first. */
  kindsOf(row: Row) {
    const path = this.db.tableOf(row.id)?.path
    const marks = (bill: Bill) => Object.entries(bill.fits ?? {})
    return this.areas.bills
      .filter(bill => bill.path === path && marks(bill).every(([field, value]) => String(row[field]) === value))
      .sort((a, b) => marks(b).length - marks(a).length)
  }

  /** A running bill is changed only by whoever has it on the table. */
  mayEdit(process: Process, user: Row) {
    return this.tasks.some(task => task.process === process && !task.endTime && task.assignee === user.username)
  }

  toDo(username: string) {
    return this.tasks.filter(
      task =>
        !task.cc &&
        !task.endTime &&
        !task.ignoredBy.includes(username) &&
        (task.assignee ? task.assignee === username : task.candidates.includes(username)),
    )
  }

  done(username: string) {
    return this.tasks.filter(task => !task.cc && task.endTime && task.assignee === username)
  }

  told(username: string) {
    return this.tasks.filter(task => task.cc && task.candidates.includes(username))
  }

  /** Bills that were saved and not submitted, and those that came back. */
  drafts() {
    return this.areas.bills.flatMap(kind =>
      this.db
        .table(kind.path)
        .rows.filter(row => kind.form && ['1', '4'].includes(row.bpmStatus) && this.kindsOf(row)[0] === kind)
        .map(row => ({ kind, row })),
    )
  }

  started(username: string) {
    return this.processes.filter(process => process.applicant === username)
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

  /** The page that shows a bill: at the node of a waiting task its own, everywhere else the approvers'. */
  nodeInfo(process: Process, task?: Task) {
    const step = task && process.steps[task.step]
    const own = task && !task.endTime && !task.cc ? (task.step < 0 ? process.bill.returnsTo : step?.page) : undefined
    return {
      dataId: process.dataId,
      formUrlMobile: own ?? process.bill.detail,
      formDetailUrlMobile: process.bill.detail,
      formUrl: step?.formUrl ?? '',
      isSubmit: task && task.step < 0 ? '1' : '0',
      taskDefKey: step?.key ?? 'start',
      processDefinitionKey: process.flow,
    }
  }

  /** What has happened, and below it whom the bill is waiting for. */
  history(process: Process): HistoryEntry[] {
    const waiting = this.tasks.filter(task => task.process === process && !task.endTime && !task.cc)
    return [
      ...process.history,
      ...waiting.map(task => ({
        id: task.id,
        name: task.name,
        taskName: task.name,
        taskDefKey: process.steps[task.step]?.key ?? 'start',
        assigneeName: this.#names(task.assignee ? [task.assignee] : task.candidates),
        opUserName: '',
        deleteReason: '',
        remarks: '',
        startTime: task.beginTime,
        endTime: '',
        opTime: '',
        bpmFiles: [],
      })),
    ]
  }

  /** Copies of waiting tasks, for lists that must bear thousands. */
  fill(count: number, username: string) {
    const sample = this.toDo(username)[0] ?? this.tasks.find(task => !task.cc) ?? refuse('没有可复制的任务！')
    for (let index = count; index > 0; index--) {
      const at = dayjs().subtract(index, 'minute').format('YYYY-MM-DD HH:mm:ss')
      const process = { ...sample.process, id: this.#newId(), title: `${sample.process.title}-${index}`, startTime: at }
      this.processes.push(process)
      this.tasks.push({
        ...sample,
        id: this.#newId(),
        process,
        candidates: [username],
        assignee: username,
        beginTime: at,
        endTime: '',
        ignoredBy: [],
      })
    }
  }

  // --- Inside ---

  #bill(dataId: string): Row {
    return this.db.record(dataId) ?? refuse('单据不存在或已删除！')
  }

  /** A bill that a test has invented goes the usual road, on the page that the app itself names. */
  #kind(dataId: string, flow: string, page = ''): Bill {
    if (this.db.tableOf(dataId)?.path.startsWith(inventions)) return { name: flow, type: 'other', flow, detail: page }
    const kinds = this.kindsOf(this.#bill(dataId))
    return kinds.find(bill => [bill.flow].flat().includes(flow)) ?? refuse(`该单据未配置流程“${flow}”！`)
  }

  #steps({ nodes = usualNodes }: Bill, row: Row, flow: string): Step[] {
    const applicant = this.applicantOf(row)
    const road = Array.isArray(nodes) ? nodes : nodes(row, { db: this.db, flow }).filter(node => !!node)
    return road.map((node, index) => {
      const role = this.areas.roles[node.role]
      if (!role) throw new Error(`No area says who is "${node.role}".`)
      return { ...node, key: node.key ?? `node${index + 1}`, users: role(row, applicant, this.db) }
    })
  }

  applicantOf(row: Row): Row {
    const people = this.db.table('/api/erpmng/sys/user').rows
    return (
      people.find(
        person =>
          [row.proposer, row.employeeId, row.handlerId].includes(person.empId) || person.username === row.createBy,
      ) ?? people[0]
    )
  }

  #title(bill: Bill, row: Row, applicant: string) {
    return `【${bill.name}】${row.bpmBizTitle || `${this.#names([applicant])}-${row.billNo ?? row.id}`}`
  }

  #goTo(process: Process, index: number, at: string): void {
    process.at = index
    const step = process.steps[index]
    if (!step) return this.#finish(process, at)
    this.#status(process, '2')
    const row = this.db.record(process.dataId)
    if (step.late && row) step.users = this.areas.roles[step.role](row, this.applicantOf(row), this.db)
    if (step.cc) {
      if (step.users.length)
        this.tasks.push({ ...this.#newTask(process, index, step.name, step.users, at), cc: true, endTime: at })
      return this.#goTo(process, index + 1, at)
    }
    const asked = step.order ? step.users.slice(0, 1) : step.users
    if (step.many) for (const user of asked) this.#ask(process, index, step.name, [user], at)
    else this.#ask(process, index, step.name, asked, at, step.claim)
  }

  #ask(process: Process, step: number, name: string, users: string[], at: string, claim = false) {
    this.tasks.push({ ...this.#newTask(process, step, name, users, at), assignee: claim ? '' : users[0] })
  }

  #newTask(process: Process, step: number, name: string, candidates: string[], beginTime: string): Task {
    return {
      id: this.#newId(),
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
    this.#write(process, { name: 'end', taskName: '结束', by: '', from: at, at, outcome: '已完成' })
    this.#status(process, '3')
    const row = this.db.record(process.dataId)
    if (!row) return
    row.bpmEndTime = at
    const kind = this.kindsOf(row).find(bill => bill.name === process.bill.name)
    for (const effect of [kind?.approved, kind?.books]) effect?.(this.db.tableOf(row.id)!.whole(row), this.db)
  }

  #status(process: Process, bpmStatus: string) {
    const row = this.db.record(process.dataId)
    if (!row) return
    Object.assign(row, { bpmStatus, checkStatus: { 2: 1, 3: 2 }[bpmStatus] ?? 0, processInstanceId: process.id })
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
    this.#write(task.process, {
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
    const open = this.tasks.filter(task => task.process === process && !task.endTime)
    for (const task of open) this.tasks.splice(this.tasks.indexOf(task), 1)
  }

  #write(
    process: Process,
    entry: {
      name: string
      taskName: string
      key?: string
      by: string
      from: string
      at: string
      outcome: string
      remarks?: string
      files?: HistoryEntry['bpmFiles']
    },
  ) {
    const person = this.#names([entry.by].filter(Boolean))
    process.history.push({
      id: this.#newId(),
      name: entry.name,
      taskName: entry.taskName,
      taskDefKey: entry.key ?? entry.name,
      assigneeName: person,
      opUserName: person,
      deleteReason: entry.outcome,
      remarks: entry.remarks ?? '',
      startTime: entry.from,
      endTime: entry.at,
      opTime: entry.at,
      bpmFiles: entry.files ?? [],
    })
  }

  #names(usernames: string[]) {
    const people = this.db.table('/api/erpmng/sys/user').rows
    return usernames
      .map(username => people.find(person => person.username === username)?.realname ?? username)
      .join(',')
  }

  #newId() {
    this.#count++
    return `1${String(hash('workflow')).padStart(10, '0').slice(-9)}${String(this.#count).padStart(9, '0')}`
  }
}
