/*
 * Makes sample projects for trying forms that deal with open payments. It takes an existing
 * contract of type 1, the project behind it and one of that project's tasks as patterns, and adds
 * altered copies through samples. Projects come first, because the contracts and tasks that follow
 * carry their ids, names and numbers. The rows of receivableContracts must be there already, since
 * the patterns are looked up and used without a check.
 */
import { area, type Fields, type Row } from '../area'
import type { Samples } from '../samples'
import receivableContracts from './receivableContracts'

const contracts = 'erpOmcContractManagerFinal'

/** Three projects to try the audit forms with: a contract with three payment nodes, one with none, no contract. */
function addProjects(samples: Samples) {
  const { db } = samples
  const like = db.table(contracts).find({ htlx: '1' }).at(-1)!
  const model = db.record(like.xmmc)!
  const [task] = db.table('erpOmcProjectTask').find({ projectId: model.id })
  // Clearing id keeps the copies from carrying the model's own. The third project is added but not
  // bound to a name, as no contract refers to it.
  const [withNodes, withoutNodes] = ['巢湖湿地修复方案', '滁河排污口排查', '皖南矿山复绿咨询'].map((projectName, at) =>
    samples.add('erpOmcProject', { ...model, id: undefined, projectName, finalNo: `XM${model.year}070${at + 1}` }),
  )

  const contractOf = ({ id, projectName, finalNo }: Row, realCollectionPaymentMoney: number, paymentNodes: Fields[]) =>
    samples.add(contracts, {
      ...like,
      id: undefined,
      finalNo: finalNo.replace('XM', 'HT'),
      htmc: `${projectName}技术服务合同`,
      xmmc: id,
      xmbh: finalNo,
      status: '3',
      bchte: 100_000,
      realCollectionPaymentMoney,
      paymentNodes,
    })
  contractOf(withoutNodes, 0, [])
  // The figures agree with each other: the nodes add up to bchte (30,000 + 50,000 + 20,000 =
  // 100,000), and 30,000 + 12.34 gives the 30,012.34 received. The null stands for a node without
  // any receipt.
  contractOf(withNodes, 30_012.34, [
    { nodeName: '预付款', paymentMoney: 30_000, invoicePaidAmount: 30_000, realCollectionPaymentMoney: 30_000 },
    { nodeName: '初稿款', paymentMoney: 50_000, invoicePaidAmount: 20_000, realCollectionPaymentMoney: 12.34 },
    { nodeName: '验收款', paymentMoney: 20_000, invoicePaidAmount: 0, realCollectionPaymentMoney: null },
  ])

  const [one, other] = db
    .table('erpOmcTeamManager')
    .find({ tdlx: '2' })
    .slice(0, 2)
    .map(({ id }, at) => ({ id, lead: db.record(['linhao', 'zhoumin'][at])! }))
  // The rates add up to 100, and one team appears twice. A rate of 50 becomes a contractAmount of
  // 50,000, half of the contract, and a cutContractAmount of 30,000.
  const shares = [
    { team: one, contractRate: 50, categoryCode: 'B0201', categoryName: '可行性研究' },
    { team: other, contractRate: 30, categoryCode: 'B0301', categoryName: '现状监测' },
    { team: one, contractRate: 20, categoryCode: 'B0202', categoryName: '初步设计' },
  ]
  // Adds the last share first, while the numbers still follow the order of shares: -3 is added
  // before -2 and -1.
  for (const [at, { team, ...share }] of [...shares.entries()].reverse())
    samples.add('erpOmcProjectTask', {
      ...task,
      ...share,
      id: undefined,
      billNo: `${withNodes.finalNo}-${at + 1}`,
      taskNo: `${withNodes.finalNo}-${at + 1}`,
      taskDescription: `${share.categoryName}报告编制`,
      projectId: withNodes.id,
      projectName: withNodes.projectName,
      contractAmount: share.contractRate * 1000,
      cutContractAmount: share.contractRate * 600,
      productTeam: team.id,
      projectLeading: team.lead.empId,
    })
}

export default area({ buildsOn: [receivableContracts], samples: addProjects })
