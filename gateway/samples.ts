import dayjs from 'dayjs'
import type { Fields, Row } from './area'
import type { Db } from './db'

/** Makes believable values, the same ones at every start; dates are relative to today. */
export class Samples {
  #seed: number

  constructor(
    readonly db: Db,
    seed: number,
  ) {
    this.#seed = seed || 1
  }

  /** 0 ≤ number < 1 */
  random() {
    this.#seed = (Math.imul(this.#seed, 1664525) + 1013904223) >>> 0
    return this.#seed / 2 ** 32
  }

  whole(from: number, to: number) {
    return from + Math.floor(this.random() * (to - from + 1))
  }

  pick<T>(list: readonly T[]): T {
    return list[this.whole(0, list.length - 1)]
  }

  some<T>(list: readonly T[], count: number): T[] {
    const left = [...list]
    return Array.from({ length: Math.min(count, left.length) }, () => left.splice(this.whole(0, left.length - 1), 1)[0])
  }

  /** A record of another table. */
  of(table: string, fits: (row: Row) => boolean = () => true): Row {
    return this.pick(this.db.table(table).rows.filter(fits))
  }

  /** A bill of another table that was through before this one was written; none where there is no such bill. */
  earlier(table: string, { createTime }: Fields, fits: (row: Row) => boolean = () => true): Row {
    return this.of(table, row => row.stage === 'done' && row.createTime < createTime && fits(row))
  }

  accountingTeam() {
    return this.of('erpOmcTeamManager', row => row.tdlx === '3')
  }

  /** The accounting team of 周敏, as whom most things are tried. */
  homeTeam() {
    return this.of('erpOmcTeamManager', row => row.aliasName === '环境咨询核算一组')
  }

  establishedProject() {
    return this.of('erpOmcProject', row => row.status === '2')
  }

  /** One more record for any table. Without a time of its own it is older than the others, and displaces none. */
  add(table: string, fields: Fields): Row {
    return this.db.table(table).add({ createTime: `${this.date(-1000)} 09:00:00`, ...fields })
  }

  /** Newest first: the first a few hours old, the last `days` ago. */
  times(count: number, days = 240) {
    return Array.from({ length: count }, (_, index) =>
      dayjs()
        .subtract((index / count) * days, 'day')
        .subtract(this.whole(20, 300), 'minute')
        .format('YYYY-MM-DD HH:mm:ss'),
    ).sort((a, b) => (a < b ? 1 : -1))
  }

  date(from: number, to = from) {
    return dayjs().add(this.whole(from, to), 'day').format('YYYY-MM-DD')
  }

  /** A day that a bill looks forward to: one that is through has counted from its own day. */
  ahead({ stage, createTime }: Fields, from: number, to = from) {
    const day = dayjs(stage === 'done' ? createTime : undefined)
    return day.add(this.whole(from, to), 'day').format('YYYY-MM-DD')
  }

  /** Amounts as people write them: mostly round. */
  money(from: number, to: number) {
    const amount = from + this.random() * (to - from)
    const step = amount > 100_000 ? 1000 : amount > 5000 ? 100 : amount > 500 ? 10 : 0.01
    return (Math.round(amount / step) * step).toFixed(2)
  }

  phone() {
    return `1${this.pick(['38', '39', '50', '58', '77', '86', '89', '92'])}${String(this.whole(0, 99_999_999)).padStart(8, '0')}`
  }

  creditCode() {
    return `91${this.whole(110000, 650000)}MA${Array.from({ length: 8 }, () => this.pick([...'0123456789ABCDEFGHJKLMNPQRTUWXY'])).join('')}`
  }

  bankCard() {
    return `62${this.pick(['2202', '1700', '2848', '2588'])}${String(this.whole(0, 999_999_999)).padStart(9, '0')}${this.whole(1000, 9999)}`
  }

  /**
   * Heads of bills: somebody's, newest first. Most belong to people whom one can sign in as, so that their lists hold
   * something. How far a bill has come differs from one to the next.
   */
  bills(count: number, prefix: string, days = 120) {
    const people = this.db.table('/api/erpmng/sys/user').rows
    const known = ['zhoumin', 'linhao', 'zhoumin', 'chenjianguo']
    const colleagues = people.filter(user => user.orgCode === 'A01A06A01')
    return this.times(count, days).map((createTime, index) => {
      const applicant = people.find(user => user.username === known[index % 5]) ?? this.pick(colleagues)
      const billNo = `${prefix}${createTime.slice(0, 10).replace(/-/g, '')}${String(count - index).padStart(4, '0')}`
      return {
        applicant,
        billNo,
        head: {
          createTime,
          createBy: applicant.username as string,
          proposer: applicant.empId as string,
          proposerDeptId: applicant.deptId as string,
          proposerDeptText: applicant.orgCodeTxt as string,
          bpmBizTitle: `${applicant.realname}-${billNo}`,
          checkStatus: 0,
          stage: stages[(index + prefix.length) % stages.length],
        },
      }
    })
  }
}

const stages = [0, 1, undefined, 0, 2, 'returned', 1, 'done', 0, 'done', 1, 'done'] as const
