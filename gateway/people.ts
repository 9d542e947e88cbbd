/** A development stand-in only. */
export const samplePassword = 'kovan.2026'

/** Whom to sign in as. */
export const samplePeople = [
  ['zhoumin', '周敏', '员工，环评一部'],
  ['linhao', '林浩', '员工，两个部门'],
  ['chenjianguo', '陈建国', '部门负责人'],
  ['wangfang', '王芳', '团队核算会计'],
  ['hezhiyuan', '何志远', '总经理'],
  ['zhaolei', '赵磊', '员工，上周工时待补填'],
  ['dengyuxin', '邓雨欣', '部门负责人，有工时待审批'],
]
