/*
 * Serves the general needs of the gateway: sign-in, departments, dictionaries, the category tree,
 * uploads, static files and reminders. The exported area declares tables with their sample rows
 * beside routes that read and change them through the call's db and world. Sign-in puts a token
 * into world.tokens and logout takes it out; upload puts a file into world.files, where staticFile
 * looks before it makes one up. Marking a reminder as read adds the username to its readBy list,
 * from which the read flags and both unread counts are worked out.
 */
import { randomUUID } from 'node:crypto'
import { area, type Call, type Row } from '../area'
import { Answer, envelope, file, refuse, say } from '../answers'
import type { UploadedFile } from '../body'
import { camel, type Db } from '../db'
import { homeMenu } from '../menu'
import { avatar, banner, icon, pdf, photo } from '../pictures'
import { samplePassword } from '../people'

const sys = '/api/erpmng/sys'
const users = `${sys}/user`
const reminders = `${sys}/sysAnnouncementSend`

/** Sign-in answers the user with the file of the employee inside. */
function userInfo(db: Db, user: Row) {
  // Destructuring takes password and readIds out of a shallow copy, so neither reaches the client
  // and the user row itself stays as it was.
  const { password: _, readIds: _read, ...shown } = user
  return { ...shown, employee: db.record(user.empId) }
}

/** A plain dictionary by its code, or a table's rows: "table,text field,value field,condition". */
function dictionary({ db, workflow, rest }: Call) {
  // With no comma, text is undefined and the whole of rest is the key of a fixed dictionary.
  // Otherwise the first three parts name table, text and value, and what remains is joined again,
  // so a condition may itself hold commas. An unknown dictionary or table gives an empty list.
  const [name, text, value, ...condition] = rest.split(',')
  if (!text) return workflow.areas.dictionaries[rest] ?? []
  const rows = db.called(name.trim())?.rows ?? []
  return rows
    .filter(row => holds(row, condition.join(',')))
    .map(row => ({
      value: String(row[camel(value)] ?? ''),
      text: String(row[camel(text)] ?? ''),
      title: String(row[camel(text)] ?? ''),
    }))
}

/** "audit_status=2 and id in (1&2)": what callers put there, and no more. */
function holds(row: Row, condition: string) {
  // An empty condition splits into one empty string, which the filter drops, and every on an empty
  // list is true: each row is kept. For "audit_status=2 and id in (1&2)" the first part yields
  // single "2" with list undefined, the second yields list "1&2", and a row must meet both.
  return condition
    .split(/\s+and\s+/i)
    .filter(Boolean)
    .every(part => {
      const [, field, list, single] =
        /^\s*(\w+)\s*(?:in\s*\((.*)\)|=\s*['"]?([^'"]*?)['"]?)\s*$/i.exec(part) ?? refuse(`无法识别的条件：${part}`)
      // A condition on a field that the row does not have is passed over, so such a row is kept
      // rather than dropped.
      if (!(camel(field) in row)) return true
      // Both sides are compared as text, so a stored number 2 equals "2", and null counts as an
      // empty string.
      const actual = String(row[camel(field)] ?? '')
      return list === undefined
        ? actual === single
        : list
            .split('&')
            .map(id => id.trim().replace(/'/g, ''))
            .includes(actual)
    })
}

/** One level; with `async` false each node brings all that is below it. */
function categoriesBelow(pcode: string, db: Db, query: Call['query']): Row[] {
  // Matches rows by pcode and calls itself with the same query, so removeCode holds at every
  // depth. Leaving out a code also leaves out what is below it, because the walk never gets there.
  const { rows } = db.table(`${sys}/category`)
  return rows
    .filter(row => row.pcode === pcode && !query.removeCode?.split(',').includes(row.code))
    .map(row => {
      // A leaf is a code that no row names as its pcode. Among the sample rows A04A01 has two such
      // rows and is no leaf; A04A01A01 has none and is one.
      const isLeaf = !rows.some(one => one.pcode === row.code)
      // Query values are text, hence the comparison with 'false'. When the test fails, below is
      // false, and spreading false adds no children field to the node.
      const below = query.async === 'false' && !isLeaf && { children: categoriesBelow(row.code, db, query) }
      return { ...row, key: row.id, title: row.name, value: row.code, isLeaf, ...below }
    })
}

const staticFile = ({ world, rest }: Call): Answer => {
  // An uploaded file wins over a generated one. The key is the same path that upload answers in
  // message, so that path can be asked for as it is.
  const kept = world.files.get(rest)
  if (kept) return file(kept.data, kept.type)
  const [folder, name] = [
    rest.split('/')[0],
    rest
      .split('/')
      .pop()!
      .replace(/\.\w+$/, ''),
  ]
  // The folder is tested before the extension, so a .png in the avatar folder still comes back as
  // SVG. For "banner/安全生产月.svg", as the slideshow route sends it, folder is "banner" and name is
  // "安全生产月".
  if (folder === 'avatar') return file(avatar(name), 'image/svg+xml')
  if (folder === 'icon') return file(icon(name), 'image/svg+xml')
  if (folder === 'banner') return file(banner(name), 'image/svg+xml')
  if (/\.(png|jpe?g)$/i.test(rest)) return file(photo(name), 'image/png')
  if (/\.pdf$/i.test(rest)) return file(pdf(), 'application/pdf')
  return file(`柯湾集团示例文件：${name}`, 'application/octet-stream')
}

/** Stored names keep the person's own name, with a stamp that makes them unique. */
const upload = ({ world, query, body, base }: Call) => {
  const sent = body?.file as UploadedFile | undefined
  if (!sent?.data) return refuse('未收到文件！')
  // Separators and characters with a meaning in addresses become underscores first. The lazy group
  // then leaves only the last extension to the second one: "a.b.pdf" gives name "a.b" and
  // extension ".pdf". A name without an extension gives an empty one, and the pattern matches any
  // text, so the result is never null.
  const [, name, extension = ''] = /^(.*?)(\.\w+)?$/s.exec(sent.name.replace(/[,\\/?#%&]/g, '_'))!
  // The stamp is the time in milliseconds, now 13 digits, plus one digit from the number of files
  // kept, which tells apart uploads in the same millisecond. With 3 files kept at 1700000000000,
  // "报告.pdf" becomes "upload/报告_17000000000003.pdf". queryByFillName takes this stamp off again,
  // so the two formats must change together.
  const path = `upload/${name}_${Date.now()}${String(world.files.size % 10)}${extension}`
  world.files.set(path, sent)
  // Pictures are sent with `biz`, by phones in the address; their control reads the address, the others the name.
  return new Answer({
    ...envelope(body.biz || query.biz ? `${base}${sys}/common/static/${path}` : sent.name),
    message: path,
  })
}

/**
 * Each entry is sender, title and text in this order, because the reminder rows take them apart by
 * position.
 */
const reminderTexts = [
  ['人力资源中心', '关于节日放假安排的提醒', '请各部门在放假前三天报送值班表，值班人员保持电话畅通'],
  ['财务中心', '您的费用报销单已付款，请注意查收', '报销款已汇入工资卡，一般在两个工作日内到账'],
  ['行政采购中心', '本周五下午进行消防演练', '演练 15:00 开始，听到警报后请走楼梯到楼前广场集合'],
  ['经营管理中心', '请于月底前完成项目进度填报', '本月收入按已填报的进度确认，逾期填报的计入下月'],
  ['研发与信息中心', '系统将于今晚 22:00 至 23:00 升级维护', '维护期间不能提交和审批单据，请提前保存'],
  ['财务中心', '发票抬头变更通知：100% 使用新抬头 & 新税号', '下月起，开给旧抬头的发票不再受理报销'],
  ['人力资源中心', '年度体检预约已开放', '请在本月内选定体检日期，当天空腹并携带身份证'],
]

export default area({
  menu: [
    { group: '常用应用', title: '扫一扫', page: '/', icon: 'scan' },
    { group: '常用应用', title: '工时填报', page: '/pages/taskTimeSubmit/submitThisWeekTaskTime', icon: 'clock' },
    { group: '常用应用', title: '工时补填', page: '/pages/taskTimeSubmit/submitLastWeekTaskTime', icon: 'clock' },
    { group: '常用应用', title: '通讯录', page: '/pages/addressBook/addressBook', icon: 'personnel' },
    { group: '常用应用', title: '消息', page: '/pages/message/message', icon: 'notice' },
    { group: '常用应用', title: '项目底表', page: '/pages/reportFilesList/erpProjectReportList', icon: 'report' },
    { group: '常用应用', title: '项目档案', page: '/pages/reportFilesList/reportFilesList', icon: 'archive' },
  ],

  tables: {
    [reminders]: {
      search: ['titile'],
      rows: samples =>
        samples.times(46, 90).map((sendTime, index) => {
          // The remainder starts the texts over when they run out: with seven of them, index 7
          // uses the first again. The first six rows have nobody in readBy, so they are unread for
          // everyone. Each row gets an array of its own, so marking one as read leaves the others
          // alone.
          const [sender, titile, text] = reminderTexts[index % reminderTexts.length]
          return {
            titile,
            sender,
            sendTime,
            createTime: sendTime,
            msgCategory: '2',
            isTop: index === 1 ? 1 : 0,
            readBy: index > 5 ? ['zhoumin', 'chenjianguo', 'wangfang'] : [],
            msgContent: `<p>各位同事：</p><p>${text}。如有疑问请联系<strong>${sender}</strong>。</p>`,
          }
        }),
    },
    [`${sys}/app/config/sysAppConfig`]: {
      verbs: { list: 'page' },
      rows: () =>
        ['1', '2'].map(adaptEquipment => ({
          adaptEquipment,
          version: '1.0.0',
          versionCode: 100,
          downloadUrl: 'package/office.apk',
          updateType: 'solicit',
        })),
    },
    [`${sys}/category`]: {
      name: 'sys_category',
      title: 'name',
      // The tree is held flat: pcode names the code of the parent, and "0" marks the top, which is
      // also what loadTreeRoot starts from by default. Children keep the order they have here.
      rows: () => [
        { code: 'A04', name: '档案分类', pcode: '0' },
        { code: 'A04A01', name: '会计档案', pcode: 'A04' },
        { code: 'A04A02', name: '行政档案', pcode: 'A04' },
        { code: 'A04A03', name: '项目档案', pcode: 'A04' },
        { code: 'A04A04', name: '科研档案', pcode: 'A04' },
        { code: 'A04A04A01', name: '课题报告', pcode: 'A04A04' },
        { code: 'A04A01A01', name: '会计凭证', pcode: 'A04A01' },
        { code: 'A04A01A02', name: '会计账簿', pcode: 'A04A01' },
        { code: 'A04A02A01', name: '公司文件', pcode: 'A04A02' },
        { code: 'A04A02A02', name: '证照资料', pcode: 'A04A02' },
        { code: 'A04A03A01', name: '环评报告', pcode: 'A04A03' },
        { code: 'A04A03A02', name: '设计图纸', pcode: 'A04A03' },
      ],
    },
  },

  dictionaries: {
    yes_no: { 1: '是', 0: '否' },
    yn: { 1: '是', 0: '否' },
    yes_or_no: { 1: '是', 0: '否' },
    YES_OR_NO: { 1: '是', 0: '否' },
    audit_status: { 0: '未审核', 1: '审核中', 2: '已审核' },
    approval_remarks: ['同意', '请尽快处理', '请补充附件', '金额有误，请核实'],
  },
  coded: { auditStatus: 'audit_status', isFree: 'yes_no' },

  routes: {
    'POST /oauth2-server/noauth/appLogin': ({ db, body, world }) => {
      const user = db.table(users).rows.find(one => one.username === body?.username)
      // A user without a password of their own signs in with samplePassword; updatePassword makes
      // the same comparison, so the fallback has to be equal in both. An unknown name and a wrong
      // password get the same answer.
      if (!user || body.password !== (user.password ?? samplePassword)) return refuse('用户名或密码错误！')
      // Each sign-in gets a new token that maps to the username, so one user can hold several at
      // once and logout ends only the one it was called with.
      const accessToken = randomUUID()
      world.tokens.set(accessToken, user.username)
      const { id, username, empId, realname } = user
      return { accessToken, userInfo: { id, username, empId, realname } }
    },
    'GET /oauth2-server/auth/logout': ({ world, token }) => {
      world.tokens.delete(token)
      return say('退出成功！')
    },
    [`GET ${sys}/oauth/userInfo`]: ({ db, user }) => ({ userInfo: userInfo(db, user) }),
    [`GET ${users}/getCurrentUserDeparts`]: ({ db, user }) => ({
      list: (user.orgCodes as string[]).map(code => db.table('sysDepart').rows.find(row => row.orgCode === code)),
      orgCode: user.orgCode,
    }),
    [`PUT ${sys}/selectDepart`]: ({ db, user, body }) => {
      const depart = db.table('sysDepart').rows.find(row => row.orgCode === body?.orgCode)
      // The department must exist and also be among the user's orgCodes, so a known code alone is
      // not enough to switch to it.
      if (!depart || !user.orgCodes.includes(depart.orgCode)) return refuse('您不属于该部门！')
      const { id, orgCode, departName } = depart
      // The user object is changed in place before userInfo copies it, so the answer already shows
      // the new department. Its id is written to deptId and departId alike, which keeps the two
      // equal.
      Object.assign(user, { orgCode, deptId: id, departId: id, departName, orgCodeTxt: departName })
      return { userInfo: userInfo(db, user) }
    },
    [`PUT ${users}/updatePassword`]: ({ user, body }) => {
      // The old password is checked before the two new ones are compared, and nothing is stored
      // until both tests are passed.
      if (body.oldpassword !== (user.password ?? samplePassword)) return refuse('旧密码输入错误！')
      if (body.password !== body.confirmpassword) return refuse('两次输入的密码不一样！')
      user.password = body.password
      return say('密码修改成功！')
    },
    [`POST ${sys}/jpush/sysJpushUserRelations/push`]: () => say('绑定成功！'),

    [`GET ${sys}/permission/getUserAppPermissionByToken`]: ({ workflow, user }) => homeMenu(workflow.areas, user),
    [`GET ${sys}/permission/getUserPermissionByToken`]: ({ workflow, user }) => {
      const auth = homeMenu(workflow.areas, user).buttonAuth
      return {
        menu: [{ path: '/dashboard', name: '工作台', children: [{ path: '/dashboard/index', hidden: false }] }],
        auth,
        allAuth: auth,
      }
    },

    [`GET ${sys}/dict/queryAllDictItems`]: ({ workflow }) => workflow.areas.dictionaries,
    [`GET ${sys}/dict/getDictItems/*`]: dictionary,
    'GET /api/erp/dict/getDictItems/*': dictionary,
    'GET /api/erp/hr/interview/application/getDictItems': call =>
      dictionary({ ...call, rest: call.query.dictCode ?? '' }),
    [`GET ${sys}/category/queryByCode`]: ({ db, query }) =>
      db.table(`${sys}/category`).rows.find(row => row.code === query.code) ?? null,
    // A missing or empty pcode starts at the top level "0".
    [`GET ${sys}/category/loadTreeRoot`]: ({ db, query }) => categoriesBelow(query.pcode || '0', db, query),

    [`GET ${reminders}/getMyAnnouncementSend`]: ({ db, query, user }) => {
      const read = (row: Row) => row.readBy.includes(user.username)
      const page = db.table(reminders).page(query)
      // The flag replaces the list: readFlag tells this user's own state, and readBy is set to
      // undefined so that JSON leaves out who else has read the reminder.
      const records = page.records.map(row => ({
        ...row,
        anntId: row.id,
        readFlag: read(row) ? 1 : 0,
        readBy: undefined,
      }))
      // The page holds only the rows asked for, so unread is counted over the whole table and
      // stays the same from page to page.
      return { ...page, records, unread: db.table(reminders).rows.filter(row => !read(row)).length }
    },
    [`PUT ${reminders}/editByAnntIdAndUserId`]: ({ db, body, user }) => {
      // An id without a record, or a record without readBy, changes nothing and gets the same
      // answer.
      db.record(body?.anntId)?.readBy?.push(user.username)
      return say('操作成功！')
    },
    [`GET ${sys}/annountCement/listByUser`]: ({ db, user }) => {
      const unread = db.table(reminders).rows.filter(row => !row.readBy.includes(user.username))
      // The list stops at five but the total does not: six unread reminders give five entries and
      // sysMsgTotal 6.
      return {
        sysMsgList: unread.slice(0, 5).map(row => ({ ...row, anntId: row.id, readBy: undefined })),
        sysMsgTotal: unread.length,
      }
    },

    'GET /api/erp/api/erpSlideshow/queryImages': () =>
      ['绿水青山就是金山银山', '安全生产月', `${new Date().getFullYear()} 年度技术交流会`].map(title => ({
        imgurl: `banner/${title}.svg`,
        imglink: '',
      })),

    [`POST ${sys}/common/upload`]: upload,
    [`GET ${sys}/common/static/*`]: staticFile,
    // The lookahead takes the stamp off only before the last extension or at the very end, so
    // "报告_17000000000003.pdf" gives "报告.pdf", while digits elsewhere in a name stay.
    [`GET ${sys}/common/queryByFillName`]: ({ query }) => (query.fillName ?? '').replace(/_\d{13,14}(?=\.\w+$|$)/, ''),
  },
})
