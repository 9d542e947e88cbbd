/*
 * Makes the people of the company: a fixed list of named ones, then generated ones until each
 * department has its size. `makeEmployees` needs the departments and pay grades to exist, and
 * `makeUsers` derives one user from each employee file, so the files must come first. Names,
 * phones and dates are drawn from `samples`, while the departments, user names and posts of the
 * named people are fixed because roles and other samples refer to them.
 */
import type { Db } from '../../db'
import type { Samples } from '../../samples'
import { departs } from './paths'

/** Code, name, how many work there, and who leads it (user names). A code's first letters are the department above. */
export const departments: [string, string, number, string][] = [
  ['A01', '柯湾集团', 0, 'hezhiyuan'],
  ['A01A01', '总经理办公室', 4, 'hezhiyuan'],
  ['A01A02', '人力资源中心', 5, 'sunlijuan'],
  ['A01A03', '财务中心', 7, 'xuminghui'],
  ['A01A04', '经营管理中心', 6, 'gaowei'],
  ['A01A05', '行政采购中心', 5, 'luohaiyan'],
  ['A01A06', '环境咨询事业部', 2, 'chenjianguo'],
  ['A01A06A01', '环评一部', 9, 'chenjianguo'],
  ['A01A06A02', '环评二部', 7, 'dengyuxin'],
  ['A01A07', '工程设计院', 2, 'tanguoqiang'],
  ['A01A07A01', '水务设计所', 6, 'tanguoqiang'],
  ['A01A07A02', '固废设计所', 5, 'tanguoqiang,zhaolei'],
  ['A01A08', '研发与信息中心', 5, 'yaozhiheng'],
  ['A01A09', '环境监测中心', 3, 'fanxiaodong'],
  ['A01A09A01', '外业采样部', 236, 'fanxiaodong'],
]

/** Whoever somebody may want to sign in as, or whom a node names: user name, name, departments, post. */
export const named: [string, string, string[], string, string][] = [
  ['zhoumin', '周敏', ['A01A06A01'], '环评工程师', '2'],
  ['linhao', '林浩', ['A01A07A01', 'A01A04'], '高级工程师', '1'],
  ['chenjianguo', '陈建国', ['A01A06A01'], '部门经理', '1'],
  ['wangfang', '王芳', ['A01A03'], '团队核算会计', '2'],
  ['hezhiyuan', '何志远', ['A01A01'], '总经理', '1'],
  ['zhaolei', '赵磊', ['A01A07A01'], '设计工程师', '1'],
  ['liujing', '刘静', ['A01A03'], '团队核算会计', '2'],
  ['xuminghui', '徐明辉', ['A01A03'], '财务总监', '1'],
  ['sunlijuan', '孙丽娟', ['A01A02'], '人力资源总监', '2'],
  ['gaowei', '高伟', ['A01A04'], '经营管理总监', '1'],
  ['luohaiyan', '罗海燕', ['A01A05'], '行政采购经理', '2'],
  ['dengyuxin', '邓雨欣', ['A01A06A02'], '部门经理', '2'],
  ['tanguoqiang', '谭国强', ['A01A07'], '院长', '1'],
  ['yaozhiheng', '姚志恒', ['A01A08'], '研发总监', '1'],
  ['fanxiaodong', '范晓东', ['A01A09'], '中心主任', '1'],
]

/**
 * Written without separators: the Latin letters after a name end its entry, so each name needs its
 * lower-case spelling. That also lets 欧阳 stand as one surname of two characters.
 */
const surnames =
  '王wang李li张zhang刘liu杨yang黄huang赵zhao吴wu周zhou徐xu朱zhu马ma胡hu郭guo林lin何he梁liang宋song郑zheng谢xie韩han唐tang冯feng董dong萧xiao程cheng曹cao袁yuan沈shen欧阳ouyang'
const givenNames =
  '伟wei芳fang娜na秀英xiuying敏min静jing丽li强qiang磊lei军jun洋yang勇yong艳yan杰jie娟juan涛tao明ming超chao霞xia平ping刚gang桂英guiying文博wenbo雅婷yating梓轩zixuan思远siyuan晓彤xiaotong嘉豪jiahao欣怡xinyi宇航yuhang佳琪jiaqi建华jianhua志鹏zhipeng春梅chunmei海涛haitao凯kai玉兰yulan俊峰junfeng婷婷tingting'
/**
 * The gender codes a given name allows, from which the caller draws one. The first test wins: 秀英
 * gives 2 alone, 洋 gives either, and 伟, matching neither test, gives 1.
 */
const gendersOf = (given: string) =>
  /[芳娜英敏静丽艳娟霞婷彤怡琪梅兰]/.test(given) ? ['2'] : /[洋平]/.test(given) ? ['1', '2'] : ['1']
/**
 * Cuts 王wang李li into 王 with wang and 李 with li. The `u` flag is needed for the Han class to work.
 */
const split = (text: string) =>
  [...text.matchAll(/(\p{Script=Han}+)([a-z]+)/gu)].map(([, name, latin]) => ({ name, latin }))
const [families, givens] = [split(surnames), split(givenNames)]

export const positions = ['工程师', '高级工程师', '助理工程师', '项目经理', '主管', '专员']
export const levels = ['P3', 'P4', 'P5', 'P6', 'M1', 'M2']
/**
 * Decides both the level and the category of a post. It also holds for 项目经理, which therefore ranks
 * with the managers in category 1 and gets an M level.
 */
const leads = (post: string) => /经理|总监|院长|主任/.test(post)
/** A code of `position_category`. */
export const sequenceOf = (post: string) => (leads(post) ? '1' : post.endsWith('工程师') ? '2' : '3')

/**
 * Wants the full code of an existing department; callers read the result without a check.
 */
export const departOf = (db: Db, code: string) => db.table(departs).rows.find(row => row.orgCode === code)!

/** The employees' files: bills name people by their ids. */
export function makeEmployees(samples: Samples) {
  // Starts with the named people, so that no generated person can take a user name that roles and
  // nodes rely on.
  const taken = new Set(named.map(([username]) => username))

  const employee = (
    username: string,
    name: string,
    orgCodes: string[],
    postName: string,
    gender: string,
    order: number,
  ) => {
    // Drawn once and used twice, so the file is created on the day the person joins.
    const joinDate = samples.date(-3600, -120)
    // The first code is the main department. Leading posts draw from M1 and M2, the others from P3
    // to P6. The order makes the work number unique: 0 gives KW1001.
    return {
      username,
      name,
      workNo: `KW${1001 + order}`,
      orgCodes,
      departId: departOf(samples.db, orgCodes[0]).id,
      postName,
      postLevel: samples.pick(levels.filter(level => level.startsWith('M') === leads(postName))),
      gender,
      phone: samples.phone(),
      email: `${username}@kovan.example`,
      birthday: samples.date(-18000, -9000),
      joinDate,
      createTime: `${joinDate} 09:00:00`,
      bankName: samples.pick([
        '中国工商银行长江路支行',
        '中国建设银行滨湖支行',
        '招商银行高新支行',
        '中国银行科技园支行',
      ]),
      bankCard: samples.bankCard(),
      cnapsCode: `10${samples.whole(2000000000, 9999999999)}`,
      photo: `avatar/${encodeURIComponent(name)}.svg`,
      payGradeId: samples.of('erpPayGrade').id,
      carSubsidy: samples.pick(['0.00', '300.00', '500.00']),
      auditStatus: '2',
    }
  }

  // The fifteen named people come first and get KW1001 to KW1015. A search by real name that stops
  // at the first match, as the teams do for their heads, thus finds them before a generated
  // namesake.
  const all = named.map(([username, name, codes, post, gender], index) =>
    employee(username, name, codes, post, gender, index),
  )
  for (const [code, , size] of departments) {
    // A department's size includes its named people, counted by main department alone. 财务中心 has a
    // size of 7 and three named, so four are generated; the top department has a size of 0 and
    // gets nobody.
    const there = named.filter(([, , codes]) => codes[0] === code).length
    for (let index = there; index < size; index++) {
      const [family, given] = [samples.pick(families), samples.pick(givens)]
      let username = family.latin + given.latin
      // Namesakes are numbered from 2: after wangwei come wangwei2 and wangwei3. The real name may
      // repeat, the user name may not.
      for (let twin = 2; taken.has(username); twin++) username = family.latin + given.latin + twin
      taken.add(username)
      // The present length serves as the order, so the work numbers go on from those of the named
      // people without a gap.
      all.push(
        employee(
          username,
          family.name + given.name,
          [code],
          samples.pick(positions),
          samples.pick(gendersOf(given.name)),
          all.length,
        ),
      )
    }
  }
  return all
}

export const makeUsers = ({ db }: Samples) =>
  db.table('erpEmployeeFile').rows.map(file => {
    // The main department gives the user's `orgCode`, while `orgCodes` keeps the full list, from
    // which the posts are made.
    const depart = db.record(file.departId)!
    return {
      username: file.username,
      realname: file.name,
      empId: file.id,
      workNo: file.workNo,
      sex: file.gender,
      phone: file.phone,
      email: file.email,
      birthday: file.birthday,
      avatar: file.photo,
      orgCodes: file.orgCodes,
      orgCode: depart.orgCode,
      deptId: depart.id,
      departId: depart.id,
      departName: depart.departName,
      orgCodeTxt: depart.departName,
      post: file.postName,
      levelPostName: `${file.postName} ${file.postLevel}`,
      empUserType: /工程师|项目经理/.test(file.postName) ? 'full_research' : 'office',
      status: '1',
      createTime: file.createTime,
    }
  })
