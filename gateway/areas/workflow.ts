/*
 * Answers the requests about approvals: the lists of tasks, processes and drafts, the views of a
 * single process, and the actions that move it on. The handlers hold no state of their own; they
 * read and change call.workflow, and take the acting person from call.user. The four process lists
 * go through list, which filters, sorts and pages before it builds rows. Actions hand over to
 * workflow first and report success only if that call returns.
 */
import { file, refuse, say } from '../answers'
import { area, type Call, type Row } from '../area'
import { paged } from '../paging'
import { flowChart, positions } from '../workflow/flowChart'
import { historyOf } from '../workflow/history'
import type { Process, Task } from '../workflow/process'
import { done, nodeInfo, started, toDo, told } from '../workflow/views'

const task = '/api/erpmng/act/task'
const process = '/api/erpmng/act/process'

/**
 * Takes one asterisk off each end, so the search text *合同* looks for 合同. A missing text becomes
 * empty, which every title includes.
 */
const plain = (text = '') => text.replace(/^\*|\*$/g, '')

/** Newest first, filtered by kind and title; rows are written out for the asked page only. */
function list<T>(call: Call, all: T[], of: (one: T) => Process, time: (one: T) => string, toRow: (one: T) => Row) {
  // A filter that is missing or empty lets everything through. The kind must match exactly, the
  // title only in part.
  const { processType, bpmBizTitle } = call.query
  const fits = (one: T) =>
    (!processType || of(one).bill.type === processType) && (!bpmBizTitle || of(one).title.includes(plain(bpmBizTitle)))
  // filter makes a new array, so sorting leaves the caller's list in its order. Times are compared
  // as text, which needs one format with the largest unit first. Entries with equal times keep
  // their order.
  const found = all.filter(fits).sort((a, b) => (time(a) < time(b) ? 1 : time(a) > time(b) ? -1 : 0))
  const page = paged(found, call.query)
  // Building a row searches the whole user table for names, so this is done after paging.
  return { ...page, records: page.records.map(toRow) }
}

/**
 * An unknown username gives an empty name instead of an error.
 */
const nameOf = (call: Call, username: string) =>
  call.db.table('/api/erpmng/sys/user').rows.find(user => user.username === username)?.realname ?? ''

/**
 * Shared by the task lists and the list of started processes. The definition name is sent under
 * two spellings, and both keys must keep the same value.
 */
function processRow(call: Call, of: Process) {
  return {
    processInstanceId: of.id,
    bpmBizTitle: of.title,
    processDefinitionName: of.bill.name,
    prcocessDefinitionName: of.bill.name,
    processDefinitionKey: of.flow,
    processType: of.bill.type,
    processApplyUserName: nameOf(call, of.applicant),
    startUserName: nameOf(call, of.applicant),
    startTime: of.startTime,
  }
}

/**
 * Takes the call first and returns the converter that list applies to each task. A cc task shows
 * the signed-in user as its assignee. isIgnore is 1 as long as nobody is assigned.
 */
const taskRow = (call: Call) => (one: Task) => ({
  ...processRow(call, one.process),
  id: one.id,
  taskId: one.id,
  taskName: one.name,
  taskBeginTime: one.beginTime,
  taskEndTime: one.endTime,
  taskAssigneeName: one.cc ? nameOf(call, call.user.username) : nameOf(call, one.assignee),
  isIgnore: one.assignee ? 0 : 1,
})

export default area({
  tables: { '/api/erp/base': { verbs: { generatedFormNumber: 'number' } } },
  dictionaries: {
    bpm_process_type: {
      finance: '财务管理',
      project: '项目管理',
      contract: '合同管理',
      purchase: '采购管理',
      personnel: '人事管理',
      administration: '行政管理',
      development: '工时管理',
      audit: '审计管理',
    },
  },
  routes: {
    [`GET ${task}/list`]: call =>
      list(
        call,
        toDo(call.workflow, call.user.username),
        one => one.process,
        one => one.beginTime,
        taskRow(call),
      ),
    // Finished tasks are ordered by when they ended, unlike the open and cc lists, which go by
    // when they began.
    [`GET ${task}/taskHistoryList`]: call =>
      list(
        call,
        done(call.workflow, call.user.username),
        one => one.process,
        one => one.endTime,
        taskRow(call),
      ),
    [`GET ${task}/taskAllCcHistoryList`]: call =>
      list(
        call,
        told(call.workflow, call.user.username),
        one => one.process,
        one => one.beginTime,
        taskRow(call),
      ),
    // Here the entries are processes themselves, not tasks. A running one shows the name of its
    // current step; if there is no step at that position, it is shown as waiting for the
    // applicant's changes.
    [`GET ${task}/myApplyProcessList`]: call =>
      list(
        call,
        started(call.workflow, call.user.username),
        one => one,
        one => one.startTime,
        one => ({
          ...processRow(call, one),
          id: one.id,
          taskName:
            one.state === 'finished'
              ? '已结束'
              : one.state === 'returned'
                ? '已退回'
                : (one.steps[one.at]?.name ?? '申请人修改'),
        }),
      ),

    'GET /api/erp/deformDraft/erpActDeformDraftRecord/queryClientList': call => {
      // Without a userName in the query, the drafts of the signed-in user are listed.
      const { userName = call.user.username, processType, bizBpmTitle } = call.query
      // Status 4 marks a returned bill: it is shown as sent back for changes and may not be
      // deleted. The title filter runs after the rows are built, because the title may fall back
      // to the bill number.
      const drafts = call.workflow.roads
        .drafts()
        .filter(({ kind, row }) => row.createBy === userName && (!processType || kind.type === processType))
        .map(({ kind, row }) => ({
          id: `draft-${row.id}`,
          dataId: row.id,
          appUrl: kind.form,
          delApi: `${kind.path}/delete`,
          isAllowDel: row.bpmStatus === '4' ? 0 : 1,
          bizBpmTitle: row.bpmBizTitle ?? row.billNo ?? '',
          processFlag: Number(row.bpmStatus),
          draftType: kind.name,
          taskName: row.bpmStatus === '4' ? '退回修改' : '待提交',
          createTime: row.createTime,
        }))
        .filter(draft => draft.bizBpmTitle.includes(plain(bizBpmTitle)))
        .sort((a, b) => (a.createTime < b.createTime ? 1 : -1))
      return paged(drafts, call.query)
    },

    // The task id may come in the body or in the query; the body wins.
    [`PUT ${task}/claim`]: ({ workflow, body, query, user }) => {
      workflow.claim(body?.taskId ?? query.taskId, user.username)
      return say('签收成功！')
    },
    [`PUT ${task}/ignore`]: ({ workflow, body, query, user }) => {
      workflow.ignore(body?.taskId ?? query.taskId, user.username)
      return say('忽略成功！')
    },

    // Passes the task along with its process, whereas the two history views below pass a process
    // alone.
    [`GET ${process}/extActProcessNode/getProcessNodeInfo`]: ({ workflow, query }) => {
      const one = workflow.task(query.taskId)
      return nodeInfo(one.process, one)
    },
    [`GET ${process}/extActProcessNode/getHisProcessNodeInfo`]: ({ workflow, query }) =>
      nodeInfo(workflow.process(query.procInstId)),
    [`GET ${process}/extActProcessNode/getBizHisProcessNodeInfo`]: ({ workflow, query }) => {
      // One record can have several processes, for instance after a new start; the last in the
      // list counts. refuse has to leave the handler here, because found.id is read next.
      const found = workflow.processes.findLast(one => one.dataId === query.dataId) ?? refuse('该流程不存在！')
      return { ...nodeInfo(found), procInsId: found.id }
    },
    [`GET ${task}/getProcessTaskTransInfo`]: ({ workflow, query }) => workflow.transitions(query.taskId),
    [`GET ${task}/getHisProcessTaskTransInfo`]: ({ workflow, query }) => workflow.transitions(query.taskId),
    [`GET ${task}/getNodePositionInfo`]: ({ workflow, query }) => positions(workflow.process(query.processInstanceId)),
    [`GET ${task}/appProcessHistoryList`]: ({ workflow, query }) =>
      paged(historyOf(workflow, workflow.process(query.processInstanceId)), query),
    [`GET ${task}/traceImage`]: ({ workflow, query }) =>
      file(flowChart(workflow.process(query.processInstanceId)), 'image/svg+xml'),

    // The number conversion makes 3 and '3' alike. It only chooses the message; the whole body
    // goes to complete, which does the work.
    [`POST ${task}/processNewComplete`]: ({ workflow, body, user }) => {
      workflow.complete(body, user.username)
      return say(Number(body.processModel) === 3 ? '退回成功！' : '审批成功！')
    },
    [`PUT ${task}/rejectProcess`]: ({ workflow, body, user }) => {
      workflow.reject(body, user.username)
      return say('退回成功！')
    },

    'GET /api/erp/base/getBpmListByCode': ({ workflow, query }) => workflow.roads.nodes(query.id, query.flowCode),
    'POST /api/erp/process/erpProcessConfigData/addBatch': ({ workflow, body }) => {
      workflow.choose(body.id, body.dataList)
      return say('保存成功！')
    },
    [`POST ${process}/extActProcess/startMutilProcess`]: start,
    [`POST ${process}/activiti/startMutilProcessCanBack`]: start,
    // Looks up the last process like the view by dataId above, but a record without one is an
    // ordinary case here and gives null.
    [`GET ${process}/activiti/queryExtByBusinessKey`]: ({ workflow, query }) => {
      const found = workflow.processes.findLast(one => one.dataId === query.businessKey)
      return found ? { processInstId: found.id } : null
    },
    // A bill's flow is one key or a list of keys. Wrapping and flattening turns both into a list,
    // so a task counts under any of its bill's keys.
    [`GET ${process}/base/todoCountByFlow`]: ({ workflow, query, user }) =>
      toDo(workflow, user.username).filter(one => [one.process.bill.flow].flat().includes(query.processDefinitionKey))
        .length,
  },
})

/**
 * Serves both start routes. As a function declaration it can be used in the table above.
 */
function start({ workflow, body, user }: Call) {
  workflow.start(body, user.username)
  return say('流程启动成功！')
}
