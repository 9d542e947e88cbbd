import { refuse } from '../answers'
import type { Bill, Node, Row } from '../area'
import type { Areas } from '../areas'
import { inventions, type Db } from '../db'
import { head, informed } from '../nodes'
import type { Step } from './process'

/** The usual road of a bill that declares none. */
const usualNodes: Node[] = [head, { name: '财务审核', role: 'accountant' }, informed]

/** What the areas declare of a bill, before any process runs: its kind, its nodes, and who is asked there. */
export class Roads {
  constructor(
    readonly db: Db,
    readonly areas: Areas,
  ) {}

  bill(dataId: string): Row {
    return this.db.record(dataId) ?? refuse('单据不存在或已删除！')
  }

  /** The kinds that a record can be of, the most particular first. */
  kindsOf(row: Row) {
    const path = this.db.tableOf(row.id)?.path
    const marks = (bill: Bill) => Object.entries(bill.fits ?? {})
    return this.areas.bills
      .filter(bill => bill.path === path && marks(bill).every(([field, value]) => String(row[field]) === value))
      .sort((a, b) => marks(b).length - marks(a).length)
  }

  /** A bill that a test has invented goes the usual road, on the page that the app itself names. */
  kind(dataId: string, flow: string, page = ''): Bill {
    if (this.db.tableOf(dataId)?.path.startsWith(inventions)) return { name: flow, type: 'other', flow, detail: page }
    const kinds = this.kindsOf(this.bill(dataId))
    return kinds.find(bill => [bill.flow].flat().includes(flow)) ?? refuse(`该单据未配置流程“${flow}”！`)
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

  steps({ nodes = usualNodes }: Bill, row: Row, flow: string): Step[] {
    const applicant = this.applicantOf(row)
    const road = Array.isArray(nodes) ? nodes : nodes(row, { db: this.db, flow }).filter(node => !!node)
    return road.map((node, index) => {
      const role = this.areas.roles[node.role]
      if (!role) throw new Error(`No area says who is "${node.role}".`)
      return { ...node, key: node.key ?? `node${index + 1}`, users: role(row, applicant, this.db) }
    })
  }

  /** The nodes of a bill's process with the people who may decide there. */
  nodes(dataId: string, flow: string): Row[] {
    const row = this.bill(dataId)
    return this.steps(this.kind(dataId, flow), row, flow).map(step => ({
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

  /** Bills that were saved and not submitted, and those that came back. */
  drafts() {
    return this.areas.bills.flatMap(kind =>
      this.db
        .table(kind.path)
        .rows.filter(row => kind.form && ['1', '4'].includes(row.bpmStatus) && this.kindsOf(row)[0] === kind)
        .map(row => ({ kind, row })),
    )
  }
}
