/*
 * Describes the accounts held on bidding platforms and the bills that create, change or invalidate
 * them. accountOn produces the account data for both tables, and makeBills turns the later half of
 * its bills into changes of existing accounts. The two bill forms share one flow through kind,
 * whose approved hook writes the bill into the account table. makeBills reads that table, so the
 * accounts have to be available when the bills are made.
 */
import { area, type Row } from '../area'
import type { Db } from '../db'
import { head, informed } from '../nodes'
import type { Samples } from '../samples'

const bills = '/api/erp/omc/platformaccount/erpOmcPlatformAccount'
const accounts = `${bills}Final`

const platforms = [
  '全国公共资源交易平台',
  '安徽省政府采购网',
  '长三角电子招标平台',
  '江苏公共资源交易网',
  '浙江政府采购云平台',
  '中部工程招标网',
  '水利工程招投标网',
  '环保设备采购网',
]

/**
 * The index wraps around the eight platforms, and name and address use the same remainder: index 9
 * gives the second platform and bid2. Called with the same index, it therefore names the same
 * platform each time, while the values drawn from samples may differ.
 */
const accountOn = (samples: Samples, index: number) => ({
  ptmc: platforms[index % platforms.length],
  wz: `https://bid${(index % platforms.length) + 1}.example.com`,
  bgr: samples.of('/api/erpmng/sys/user').empId,
  hydw: samples.db.titleOf(samples.of('erpCompanyFiles').id),
  dlm: `kewan${samples.whole(100, 999)}`,
  mm: `Pw${samples.whole(100_000, 999_999)}`,
  hydj: index % 2 ? '' : '高级会员',
  hyyxqs: samples.date(-300, -100),
  hyyxqe: samples.date(100, 400),
  casmm: `Ca${samples.whole(100_000, 999_999)}`,
  casgs: samples.whole(1, 3),
  casyxqs: samples.date(-300, -100),
  casyxqe: samples.date(100, 400),
  bz: '',
  platformContacts: '罗海燕',
  platformContactsTel: samples.phone(),
})

function makeBills(samples: Samples) {
  return samples.bills(24, 'PTZH').map(({ billNo, head, applicant }, index) => {
    // Bills 0 to 11 are applications; 12 to 23 are changes of the account at the same position.
    // Should that row not exist, the bill falls back to an application, since everything below
    // tests changed.
    const changed = index >= 12 ? samples.db.table(accounts).rows[index] : undefined
    // The accounts were made with the same function and index, so a change stays on its account's
    // platform as long as the rows keep their order.
    const account = accountOn(samples, index)
    // A change carries the number of its account, while an application uses its bill number as the
    // future account number.
    const ptzhbm = changed?.ptzhbm ?? billNo
    // Matters for changes alone: even positions such as 12 invalidate the account with status '3',
    // odd ones such as 13 alter it and keep '2'.
    const isInvalid = index % 2 === 0
    return {
      ...head,
      ...account,
      ptzhbm,
      bpmBizTitle: `${account.ptmc}-${applicant.realname}-${ptzhbm}`,
      lx: changed ? '2' : '1',
      plfId: changed?.id ?? '',
      ...(changed && { changeStatus: isInvalid ? 'invalid' : 'change', status: isInvalid ? '3' : '2' }),
    }
  })
}

const kind = {
  type: 'project',
  icon: 'book',
  flow: 'dev_erp_omc_platform_account_001',
  detail: '/pages/synergy/erpOmcPlatformAccountList',
  nodes: [head, { name: '经管中心审批', role: 'business' }, informed],
  // An application carries no status and so gets '2', whereas a change brings the '2' or '3' it
  // was made with. plfId names the account to write to and is empty for an application.
  approved: (bill: Row, db: Db) => db.table(accounts).enter({ ...bill, status: bill.status ?? '2' }, bill.plfId),
}

/**
 * Both forms are registered for the same table; the change form applies to bills whose lx is '2',
 * the value makeBills gives to changes.
 */
export default area({
  tables: {
    [bills]: {
      title: 'ptzhbm',
      number: 'PTZH',
      numeric: ['lx', 'casgs'],
      coded: { changeStatus: 'platform_change_status' },
      rows: makeBills,
      bill: [
        { ...kind, name: '平台账号申请', form: '/pages/project/ErpOmcPlatformAccountForm' },
        { ...kind, name: '平台账号变更', form: '/pages/project/ErpOmcPlatformAccountChangeForm', fits: { lx: '2' } },
      ],
    },
    [accounts]: {
      verbs: { list2: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'ptzhbm',
      search: ['ptmc'],
      // Makes 24 accounts, enough for positions 12 to 23 that makeBills looks up. They are
      // numbered from PT0001 to PT0024.
      rows: samples =>
        samples.times(24, 500).map((createTime, index) => ({
          ...accountOn(samples, index),
          createTime,
          ptzhbm: `PT${String(index + 1).padStart(4, '0')}`,
          status: 2,
        })),
    },
  },
  routes: { [`GET ${accounts}/updateStatus`]: () => 1 },
})
