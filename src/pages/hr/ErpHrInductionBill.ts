/*
 * Describes the onboarding form, in which some answers change others. The picked person gives the
 * bill its title, the induction type decides whether a referrer is asked for, and the salary after
 * probation fills in the one during it.
 */
import { isReferred, onboarding, trialSalaryOf } from '@/bills/personnel/onboarding'
import { OFFERED_LEVELS, REAL_POSTS } from '@/bills/shared/tableDicts'
import { assign, fields, section } from '@/fields'
import { billForm } from '@/frames/form'
import { companies, newHires, persons, teams, type EntryPersonRecord } from '@/qx-components/pickers'

export default billForm(onboarding, {
  sections(bill) {
    const f = fields(bill)
    // An unknown or cleared person gives an empty title, never undefined.
    const entitle = (person?: Partial<EntryPersonRecord>) => (bill.bpmBizTitle = person?.name ?? '')
    return [
      section('基本信息', [
        f.pick('applyId', '入职人员', newHires, {
          required: true,
          onPick: entitle,
          // A reading can end after somebody else was picked, so the person found sets the title
          // only while the ids still agree.
          onRead: ([person]) => person?.id === bill.applyId && entitle(person),
        }),
        f.department('departmentId', '入职部门', { required: true }),
        f.dict('positionCategory', '岗位序列', 'position_category', { required: true }),
        f.dict('positionLevelId', '职务级别', OFFERED_LEVELS, { required: true }),
        f.dict('positionId', '入职岗位', REAL_POSTS, { required: true }),
        f.dict('inductionType', '入职类型', 'induction_type', {
          required: true,
          // Another type may hide the referrer field below, so the old referrer is emptied and
          // can't be sent along unseen.
          onPick: () => assign(bill, { recommendId: '' }),
        }),
        isReferred(bill) && f.pick('recommendId', '推荐人', persons),
        f.pick('teamId', '所属团队', teams, { required: true, query: { tdlx: 3 } }),
        f.dict('probationership', '试用期', 'probationership', { required: true }),
        f.money('conversionSalary', '转正后薪资(元)', {
          required: true,
          // Typing here overwrites the trial salary; that field stays editable, so an adjusted
          // amount lasts until this one is typed again.
          onTyped: salary => (bill.trialSalary = trialSalaryOf(salary)),
        }),
        f.money('trialSalary', '试用期薪资(元)'),
        f.pick('insuredUnit', '参保单位', companies, { required: true }),
        f.text('insuredBase', '参保基数(元)', {
          required: true,
          keyboard: 'decimal',
          // Refuses text that isn't a number, such as 12a. Number('') is 0, so an empty text
          // passes here and is left to the required rule.
          check: base => isNaN(Number(base)) && '请输入参保基数!',
        }),
        f.dict('workType', '工作性质', 'work_type', { required: true }),
        f.calendar('arrivalTime', '到岗时间', { required: true }),
        f.money('practicingGold', '执业金(元)'),
        f.area('remark', '备注'),
      ]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
})
