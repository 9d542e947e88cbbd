/*
 * Publishes notices and opinion requests to chosen receivers and records who has read, signed and
 * answered them. `publication` builds tables and routes for both from a path and an id name. The
 * state that counts sits in the `receivers` list of a row: `choose` rebuilds it when somebody
 * selects people, and the read, sign and feedback routes change the caller's own entry. Readers
 * get a view without that list, showing just their own part. Contact groups stand beside this and
 * help to pick people.
 */
import dayjs from 'dayjs'
import { refuse, say } from '../answers'
import { area, type Bill, type Call, type Handler, type Row, type Table } from '../area'
import { head } from '../nodes'
import { paged } from '../paging'
import type { Samples } from '../samples'

const notices = '/api/erp/publishNotice'
const requests = '/api/erp/publishCollect'
const groups = '/api/erp/publish/erpPublishContactGroup'

const noticeTitles = [
  '关于调整差旅住宿标准的通知',
  '关于开展安全生产月活动的通知',
  '办公系统移动端使用须知',
  '关于规范项目存档资料命名与移交流程、明确各事业部档案管理责任人及归档时限要求的通知',
  '公司车辆使用管理办法（修订）',
  '关于表彰年度优秀团队和优秀员工的决定',
]
const requestTitles = [
  '员工食堂满意度调查',
  '关于弹性工作制试行方案的意见征集',
  '新办公区工位布局方案',
  '年度培训需求征集',
]

const feedback = [
  '同意，没有其他意见。',
  '建议同时考虑常驻项目现场的同事。',
  '希望先在一个部门试行三个月，再决定是否推广。',
]

/** One person's part in a notice or request: who have passed it on to them, what they wrote, whether they have read it. */
interface Receiver {
  /**
   * Identifies the person within a row; `partOf` finds an entry by it.
   */
  empId: string
  empDepartIds: string
  username: string
  realname: string
  /**
   * Employee ids of those who chose this person. The entry lives as long as one of them still
   * does.
   */
  from: string[]
  /** Is asked to sign and pass it on. */
  signs?: boolean
  /**
   * Set by the read route, not by opening the item.
   */
  read?: boolean
  /**
   * Any text here counts as signed, both in the reader's view and in the lists of opinions.
   */
  opinion?: string
  timeIssue?: string
  feedbackOpinion?: string
}

/**
 * Gives the row's own list, not a copy. The handlers change entries in place and save nothing
 * afterwards, so they depend on the table handing out its stored row.
 */
const receivers = (row: Row) => row.receivers as Receiver[]
const partOf = (row: Row, empId: string) => receivers(row).find(one => one.empId === empId)

/** Whoever was chosen before and is chosen again keeps what they wrote. */
function choose(row: Row, from: string, list: Receiver[] = [], heads: string[]) {
  // `before` is spread after the incoming entry, so an earlier opinion, read mark and `signs` win
  // over what the client sends. `from` comes last and holds the other senders plus this one,
  // without doubling it.
  const chosen = list.map(one => {
    const before = partOf(row, one.empId)
    const others = before?.from.filter(other => other !== from) ?? []
    return { ...one, signs: heads.includes(one.username), ...before, from: [...others, from] }
  })
  const isChosen = ({ empId }: Receiver) => chosen.some(one => one.empId === empId)
  const left = receivers(row).map(one => ({ ...one, from: one.from.filter(other => other !== from) }))
  // Those this sender no longer chooses stay if somebody else chose them and otherwise drop out
  // with what they wrote. Say A chose X and Y, and B chose X. When A now chooses Z, X stays with
  // B, Y goes, and Z is added with A. An absent list withdraws everyone A chose.
  row.receivers = [...left.filter(one => one.from.length && !isChosen(one)), ...chosen]
}

const content = (title: string, isRequest: boolean) =>
  `<h2 style="text-align: center">${title}</h2><p>各部门、各子公司：</p><p>现将《${title}》予以发布，${isRequest ? '请在截止时间前反馈意见' : '请认真学习并遵照执行'}。</p><ol><li>请各部门负责人<strong>及时传达</strong>。</li><li>如有问题，请联系<span style="color: rgb(30, 111, 255)">经营管理中心</span>。</li></ol><table border="1"><tbody><tr><td>事项</td><td>截止日期</td></tr><tr><td>部门传达</td><td>本周五</td></tr></tbody></table><p style="text-align: right">柯湾集团</p>`

/**
 * Makes one row more than `count`, with titles repeating in turn. Users and departments must be
 * filled first, as the receivers are drawn from them.
 */
function samplesOf(samples: Samples, titles: string[], count: number, isRequest: boolean) {
  const people = samples.db.table('/api/erpmng/sys/user').rows
  // Department heads are kept by username, which is why `signs` is decided by `username` and not
  // by `empId`.
  const heads = samples.db.table('sysDepart').rows.map(depart => depart.minister)
  const user = (username: string) => people.find(one => one.username === username)!
  const publisher = user('gaowei')
  // The newest waits for approval; readers see the others.
  return samples.times(count + 1, 200).map((createTime, index) => {
    const title = titles[index % titles.length]
    // The index spreads the cases: row 1 is on top, rows 4, 11, 18 and so on are secret, the first
    // four are unread, and row 0 has no opinions or feedback because it is still at stage 0.
    // Requests up to index 3 have a deadline ahead; later ones lie in the past, index 4 with an
    // offset of -56, and so refuse feedback.
    return {
      createTime,
      createBy: publisher.username,
      handlerId: publisher.empId,
      title,
      bpmBizTitle: title,
      noticeCategory: samples.pick(['1', '2', '3']),
      intensiveType: index % 7 === 4 ? 'secret' : 'ordinary',
      isTop: index === 1 ? '1' : '0',
      content: content(title, isRequest),
      attachments: index % 2 ? `upload/${isRequest ? '征求意见稿' : '实施细则'}_1730000000001.pdf` : '',
      receivers: people
        .filter(one => one.orgCode !== 'A01A09A01' && one !== publisher)
        .map(one => ({
          empId: one.empId,
          empDepartIds: one.deptId,
          username: one.username,
          realname: one.realname,
          from: [publisher.empId],
          signs: heads.includes(one.username) || index % 3 === 2,
          read: index > 3,
          ...(index > 0 &&
            one.username === 'chenjianguo' && {
              opinion: '请各室组织学习，月底前反馈。',
              timeIssue: createTime.slice(0, 16),
            }),
          ...(isRequest &&
            index > 0 &&
            one.orgCode.startsWith('A01A06') && { feedbackOpinion: samples.pick(feedback) }),
        })),
      ...(isRequest && {
        collectorEmpId: user('chenjianguo').empId,
        blockingTime: `${samples.date(index < 4 ? 7 : -60 + index)} 18:00:00`,
      }),
      stage: index ? 'done' : 0,
    }
  })
}

/** Notices and opinion requests are one thing with two names for the id. */
function publication(path: string, idName: string, samples: NonNullable<Table['rows']>, bill: Bill) {
  // Finds the item by its special id name, then by a plain `id`, then by the id in the body, and
  // refuses the call if there is none. Handlers can use the result without a check.
  const one = ({ db, query, body }: Call) =>
    db.table(path).get(query[idName] ?? query.id ?? body?.id) ?? refuse('该内容不存在或已删除！')
  const forReader = (row: Row, { user }: Call) => {
    const part = partOf(row, user.empId)
    // Takes the receivers out of the answer, so a reader doesn't get other people's entries along
    // with the item.
    const { receivers: _, ...shown } = row
    return {
      ...shown,
      publishTime: row.bpmEndTime ?? '',
      readStatus: part?.read ? 1 : 0,
      signStatus: part?.opinion ? 1 : 0,
      progress: part?.signs ? '2' : '',
      feedbackOpinion: part?.feedbackOpinion ?? '',
    }
  }
  // Makes the handlers that list what people wrote. Entries with no text in `field` are skipped,
  // and `isAsked` narrows the rest: one list has the opinions of those who passed the item to the
  // caller, another of those the caller passed it to. Without it the whole list is shown.
  const written =
    (
      field: 'opinion' | 'feedbackOpinion',
      isAsked: (part: Receiver, row: Row, call: Call) => boolean = () => true,
    ): Handler =>
    call => {
      const row = one(call)
      return paged(
        receivers(row).filter(part => part[field] && isAsked(part, row, call)),
        call.query,
      )
    }
  const heads = ({ db }: Call) => db.table('sysDepart').rows.map(depart => depart.minister)
  const save = (call: Call, isNew: boolean) => {
    // The chosen people are split off from the other fields, because they belong in `receivers`
    // and have to go through `choose`.
    const { selectEmpList, ...fields } = call.body as Row & { selectEmpList?: Receiver[] }
    const table = call.db.table(path)
    const { username, empId } = call.user
    // A new row starts with an empty `receivers` list, which `choose` needs to read. An edit
    // leaves the existing list alone at this point, so that opinions can be carried over, and is
    // refused when the id is unknown.
    const row = isNew
      ? table.add({
          ...fields,
          id: undefined,
          createBy: username,
          handlerId: fields.handlerId || empId,
          bpmStatus: '1',
          receivers: [],
        })
      : (table.edit(fields.id, { ...fields, handlerId: fields.handlerId || empId }) ?? refuse('未找到对应数据！'))
    row.bpmBizTitle = row.title
    // The sender is the user making the call, even where `handlerId` names somebody else.
    choose(row, empId, selectEmpList, heads(call))
    return say(isNew ? '添加成功！' : '编辑成功！', { id: row.id })
  }

  // `queryById` is switched off here; a single item is fetched through `queryPageById`, which
  // leaves the receivers out.
  const tables: Record<string, Table> = { [path]: { verbs: { queryById: false }, title: 'title', rows: samples, bill } }
  const routes: Record<string, Handler> = {
    [`POST ${path}/add`]: call => save(call, true),
    [`PUT ${path}/edit`]: call => save(call, false),
    [`GET ${path}/listPage`]: call => {
      const found = call.db.table(path).find(call.query)
      // Filtering comes before paging, so that page sizes and totals count the items this user
      // receives. The reader's view is then built for the rows of the page alone.
      const page = paged(
        found.filter(row => partOf(row, call.user.empId)),
        call.query,
      )
      return { ...page, records: page.records.map(row => forReader(row, call)) }
    },
    // The single item is wrapped in `records`, the same shape a page has.
    [`GET ${path}/queryPageById`]: call => ({ records: [forReader(one(call), call)] }),
    [`GET ${path}/findEmpUserSelect`]: call => {
      // Gives the people chosen by the employee in the query, who need not be the caller.
      const chosen = receivers(one(call)).filter(part => part.from.includes(call.query.empId!))
      const asPerson = (part: Receiver) => ({
        ...part,
        departId: part.empDepartIds,
        departName: call.db.titleOf(part.empDepartIds),
      })
      return paged(chosen.map(asPerson), call.query)
    },
    [`GET ${path}/read`]: call => {
      const part = partOf(one(call), call.user.empId)
      // Somebody who isn't a receiver changes nothing and still gets the success answer.
      if (part) part.read = true
      return say('操作成功！')
    },
    [`POST ${path}/signEmp`]: call => {
      const row = one(call)
      const { opinion, feedbackOpinion, selectEmpList, timeIssue = dayjs().format('YYYY-MM-DD HH:mm') } = call.body
      const part = partOf(row, call.user.empId) ?? refuse('您不是接收人，不能签发！')
      // Must come before `choose`, which replaces the entries of the row with copies. Written
      // afterwards, the opinion would land on an object the row no longer holds. Feedback is
      // touched only when some is sent, so signing without it keeps earlier feedback.
      Object.assign(part, { opinion, timeIssue, ...(feedbackOpinion && { feedbackOpinion }) })
      // Signing also passes the item on. The list sent here replaces the caller's earlier choice,
      // so signing again without a list withdraws the people chosen before.
      choose(row, call.user.empId, selectEmpList, heads(call))
      return say('签发成功！')
    },
    [`POST ${path}/feedback`]: call => {
      const row = one(call)
      // Compared by the minute: with a deadline of 18:00:00, feedback at 18:00:45 is accepted and
      // at 18:01:00 refused. An item without `blockingTime` stays open.
      if (row.blockingTime && dayjs(row.blockingTime).isBefore(dayjs(), 'minute'))
        return refuse('已到期无法继续进行意见反馈！')
      const part = partOf(row, call.user.empId) ?? refuse('您不是接收人，不能反馈！')
      part.feedbackOpinion = call.body.feedbackOpinion
      return say('反馈成功！')
    },
    [`GET ${path}/emp/opinionList`]: written('opinion'),
    [`GET ${path}/emp/feedbackOpinionList`]: written('feedbackOpinion'),
    [`GET ${path}/emp/hingerOpinionList`]: written(
      'opinion',
      (part, row, { user }) => !!partOf(row, user.empId)?.from.includes(part.empId),
    ),
    [`GET ${path}/emp/hingerLowerList`]: written('opinion', (part, _, { user }) => part.from.includes(user.empId)),
  }
  return { tables, routes }
}

/**
 * Both kinds of publication share these steps, so a change here affects notices and requests
 * alike.
 */
const nodes = [head, { name: '总经理签发', role: 'generalManager' }]
const notice = publication(notices, 'noticeId', samples => samplesOf(samples, noticeTitles, 25, false), {
  name: '通知公告',
  type: 'administration',
  icon: 'notice',
  flow: 'onl_erp_publish_notice',
  form: '/pages/docManage/noticeAnnounceList',
  detail: '/pages/synergy/noticeAnnounceList',
  nodes,
})
const request = publication(requests, 'collectId', samples => samplesOf(samples, requestTitles, 12, true), {
  name: '意见征集',
  type: 'administration',
  icon: 'notice',
  flow: 'onl_erp_publish_collect',
  form: '/pages/docManage/opinionCollectList',
  detail: '/pages/synergy/opinionCollectList',
  nodes,
})

export default area({
  tables: {
    ...notice.tables,
    ...request.tables,
    [groups]: {
      verbs: { list: 'page', add: 'add' },
      title: 'groupName',
      search: ['groupName'],
      rows: ({ db }) => {
        const people = db.table('/api/erpmng/sys/user').rows
        // Members are picked by the beginning of their organisation code, so A01A06 takes in
        // A01A06A01 as well. They are stored as one string of ids joined by commas, which
        // `queryEmpByGroupId` splits again.
        const group = (
          groupName: string,
          groupType: string,
          groupDense: string,
          orgCode: string,
          createBy: string,
        ) => ({
          groupName,
          groupType,
          groupDense,
          createBy,
          groupMembers: people
            .filter(user => user.orgCode.startsWith(orgCode))
            .map(user => user.empId)
            .join(','),
        })
        return [
          group('环评技术骨干', 'public', 'ordinary', 'A01A06', 'gaowei'),
          group('财务联络人', 'public', 'ordinary', 'A01A03', 'gaowei'),
          group('保密工作小组', 'public', 'secret', 'A01A01', 'gaowei'),
          group('项目周会', 'personal', 'ordinary', 'A01A06A01', 'chenjianguo'),
          group('午间羽毛球', 'personal', 'ordinary', 'A01A08', 'zhoumin'),
        ]
      },
    },
  },

  dictionaries: {
    notice_category: ['通知', '公告', '制度'],
    document_intensive_type: { ordinary: '普通', secret: '秘密', confidential: '机密' },
  },
  coded: {
    noticeCategory: 'notice_category',
    intensiveType: 'document_intensive_type',
    groupDense: 'document_intensive_type',
  },

  routes: {
    ...notice.routes,
    ...request.routes,
    [`GET ${groups}/queryEmpByGroupId`]: ({ db, query }) => {
      // An unknown or empty group gives a list holding one empty string, which matches no employee
      // id, so the answer is an empty page and not an error.
      const ids = String(db.record(query.id)?.groupMembers ?? '').split(',')
      const people = db.table('/api/erpmng/sys/user').rows
      // Without `realName` the search text is empty, which every name contains, so the whole group
      // is returned.
      return paged(
        people.filter(user => ids.includes(user.empId) && user.realname.includes(query.realName ?? '')),
        query,
      )
    },
  },
})
