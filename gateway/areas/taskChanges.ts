/*
 * Handles two later steps in the life of a task: changing its distribution, and passing part of it
 * to another team. Changes are bills in the distribution table with nodes of their own, while
 * redistributions have their own table with child rows for new tasks and receivables. The add and
 * edit routes go through storing, which saves the bill and then corrects the ids its rows use for
 * each other. The query routes answer either from the task as it stands or from a saved bill.
 */
import { refuse } from '../answers'
import { area, type Handler, type Node } from '../area'
import { head, informed } from '../nodes'
import { listsOf, receivablesOf, relinkPayments, relinkShares, storing } from './taskChanges/lists'
import { change, distribution, receivables, redistribution, tasks } from './taskChanges/paths'
import { addChanges, addRedistributions, addTasks } from './taskChanges/samples'

/**
 * The key is also sent in the page address, so one form page can tell which node it was opened
 * for.
 */
const coded = (key: string, name: string, role: string): Node => ({
  key,
  name,
  role,
  page: `/pages/synergy/ErpOmcTaskChangeFormBack?node=${key}`,
})

/**
 * The order is the order of the nodes. The roles distributionLeader and distributionOfficer are
 * defined in the distribution area, which finds the users from projectLeading and projectOfficer
 * of the bill.
 */
const handOver = [
  coded('ybmfzr', '生产负责人', 'business'),
  coded('xbmfzr', '新部门负责人', 'head'),
  { ...coded('xxmfzr', '新项目负责人', 'distributionLeader'), late: true },
  { ...coded('xmzy', '项目专员', 'distributionOfficer'), late: true },
]

/**
 * Makes one handler for each list name. The name has to be both a key of what listsOf returns and
 * a list on the whole bill, as either may be read.
 */
const changeList =
  (name: string): Handler =>
  ({ db, query }) => {
    // With handlerType "1" the lists are worked out from the task in taskId; with another value or
    // none they are read from the bill in id.
    if (query.handlerType === '1') return listsOf(db.record(query.taskId) ?? refuse('未找到对应任务！'), db)[name]
    return db.table(distribution).whole(db.record(query.id) ?? refuse('未找到对应数据！'))[name]
  }

/**
 * Only the status 'changing' blocks; a task with another status, or an id without a record, is
 * answered with true.
 */
const unlessChanging: Handler = ({ db, query }) =>
  db.record(query.id)?.changeStatus === 'changing' ? refuse('该任务正在变更中，请勿重复提交！') : true

export default area({
  tables: {
    [redistribution]: {
      verbs: { verify: 'yes' },
      title: 'billNo',
      number: 'RWZFP',
      numeric: ['isCancel'],
      coded: { isCancel: 'YES_OR_NO' },
      children: {
        redistributionDtList: { table: `${redistribution}Dt`, key: 'mainId', verbs: { queryByMainId: 'list' } },
        redistributionPlanVoList: { table: receivables, key: 'mainId' },
      },
      bill: {
        name: '任务再委托',
        type: 'project',
        icon: 'task',
        flow: 'dev_erp_omc_task_redistribution_001',
        form: '/pages/project/ErpOmcTaskRedistributionForm',
        detail: '/pages/synergy/ErpOmcTaskRedistributionForm',
        nodes: [head, informed],
      },
    },
  },

  bills: {
    [distribution]: {
      name: '任务委托变更',
      type: 'project',
      icon: 'task',
      flow: 'dev_erp_omc_task_distribution_002',
      form: '/pages/project/ErpProgressTaskChangeListForm',
      detail: '/pages/synergy/ErpOmcTaskChangeForm',
      // A bill that keeps its team needs only head; one that moves to another team goes through
      // the four handOver nodes. Either way informed comes last. The comparison is strict, so both
      // ids must be of the same type.
      nodes: bill => [...(bill.oldProductTeam === bill.productTeam ? [head] : handOver), informed],
      fits: { applyType: '2' },
    },
  },

  samples(samples) {
    // The tasks come first, because the sample changes and redistributions are built from the rows
    // returned here.
    const running = addTasks(samples)
    addChanges(samples, running)
    addRedistributions(samples, running)
  },

  dictionaries: { task_complete_status: ['未完成', '已完成'] },
  coded: { taskCompleteStatus: 'task_complete_status' },

  routes: {
    [`POST ${distribution}/add`]: storing('add', distribution, 'progressVoList', relinkPayments),
    [`PUT ${distribution}/edit`]: storing('edit', distribution, 'progressVoList', relinkPayments),
    [`GET ${change}/queryMemberList`]: changeList('distributionDtList'),
    [`GET ${change}/queryTaskNodeList`]: changeList('progressVoList'),
    [`GET ${change}/queryPaymentList`]: changeList('progressNodeVoList'),
    [`GET ${change}/verify`]: () => true,
    [`GET ${tasks}/checkChangeTaskEffective`]: unlessChanging,

    [`POST ${redistribution}/add`]: storing('add', redistribution, 'redistributionDtList', relinkShares),
    [`PUT ${redistribution}/edit`]: storing('edit', redistribution, 'redistributionDtList', relinkShares),
    // Type "2" reads the receivables saved with the bill in mainId; otherwise they are worked out
    // afresh from the task, with nothing split yet.
    [`GET ${redistribution}/queryReceivablePayment`]: ({ db, query }) =>
      query.type === '2'
        ? db.table(receivables).find({ mainId: query.mainId })
        : receivablesOf(db.record(query.taskId) ?? refuse('未找到对应任务！')),
    [`GET ${tasks}/checkTaskChangeAndStatusById`]: unlessChanging,
  },
})
