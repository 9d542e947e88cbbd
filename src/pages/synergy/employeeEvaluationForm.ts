/*
 * Form for assessing an employee on probation: the employee's data, a questionnaire, the computed
 * score and the evaluator's remarks. useAssessment owns the sheet and its loading, scoring and
 * handing back, while this component draws it and links it to the form checks, the lock and the
 * unsaved-changes tracking. Answers go into the sheet through choose, calculate turns them into a
 * score, and save hands the sheet back as a draft or as complete.
 */
import dayjs from 'dayjs'
import { defineComponent, h, ref } from 'vue'
import { questionsOf } from '@/bills/personnel/assessment/assessment'
import Questionnaire from '@/bills/personnel/assessment/Questionnaire.vue'
import { useAssessment } from '@/bills/personnel/assessment/useAssessment'
import { POSTS } from '@/bills/shared/tableDicts'
import { fields, section, useForm } from '@/fields'
import Missing from '@/frames/detail/Missing.vue'
import { useEnd } from '@/frames/form'
import SaveBar from '@/frames/form/SaveBar.vue'
import { useLock } from '@/frames/tasks'
import { toast, useUnsaved } from '@/platform'
import { persons } from '@/qx-components/pickers'
import { dayOf } from '@/utils/dates'

const GRADING =
  '说明：A优秀 ：95分以上可提前2个月转正；B优良：90分以上可提前1个月转正；C较好：75（含）-90分可正常转正；D一般：60-75分延长试用；E较差：60分以下终止试用。'

export default defineComponent(() => {
  const { sheet, grade, isLoading, failure, load, entryTime, isEditable, choose, score, handBack } = useAssessment()
  const { entered } = useUnsaved()
  const { checkFields, isBusy } = useForm({
    record: sheet,
    onEntered: entered,
    // An empty list locks the fields, whereas undefined sets no such limit. It is a function so
    // that the answer follows isEditable, which may change once the sheet has loaded.
    editable: () => (isEditable() ? undefined : []),
  })
  const { held, alone } = useLock()
  const end = useEnd()
  const questionnaire = ref<InstanceType<typeof Questionnaire>>()
  const f = fields(sheet)
  // A small record with a getter, so that the score can be shown by an ordinary text field and be
  // checked as required. The text is worked out from the sheet and the grade on each read.
  const result = {
    get text() {
      // The detour through String keeps a score of 0: "0" is truthy, so 0 still gives a text with
      // its grade. A null or undefined score gives an empty text, which makes the required check
      // ask for the calculation.
      return String(sheet.evaluatingResult ?? '') && `${sheet.evaluatingResult} ${grade.value}`
    },
  }

  function calculate() {
    // Without questions there is nothing to score, so the user is told. While the questionnaire
    // isn't mounted, as during loading or after a failure, the ref is empty and nothing is scored.
    if (!questionsOf(sheet.question).length) void toast('没有评测题目，无法计算得分')
    else if (questionnaire.value?.isAnswered()) score()
  }

  async function save(isComplete: boolean) {
    // A truthy result from checkFields means a problem was found. Drafts skip the check, so an
    // unfinished sheet can be kept.
    if (isComplete && checkFields()) return
    // Comes before end, which finishes the page. Only a draft gets a message text there.
    handBack(isComplete)
    await end(isComplete ? '' : '保存草稿成功', 'success')
  }

  const button = (text: string, isComplete: boolean) => ({
    text,
    plain: !isComplete,
    disabled: held.value || isBusy.value,
    // Both buttons go through the same lock, so while one save is running held disables the other
    // as well.
    onTap: () => alone(() => save(isComplete)),
  })

  // The end of probation can't be set before the entry day. If dayOf yields nothing for it, the
  // limit is the start of the day twenty years ago. While loading or after a failure, Missing
  // replaces the questionnaire and offers load as the retry.
  return () =>
    h('div', { class: 'form' }, [
      section('基本信息', [
        f.pick('employeeId', '员工姓名', persons, { readonly: true }),
        f.shown('employeeNo', '人员编号'),
        f.dict('gender', '性别', 'gender', { readonly: true }),
        f.dict('positionId', '岗位', POSTS, { readonly: true }),
        f.shown('partTime', '入职时间'),
        f.date('endTime', '试用期满时间', {
          required: '请选择试用期满时间',
          min: dayOf(entryTime()) || dayjs().subtract(20, 'year').startOf('day'),
        }),
      ]),
      section('评测信息', [
        isLoading.value || failure.value
          ? h(Missing, { failure: failure.value, onRetry: load })
          : h(Questionnaire, {
              ref: questionnaire,
              sections: sheet.question,
              disabled: !isEditable(),
              onChoose(question, answer) {
                choose(question, answer)
                // Answers don't pass through the fields of useForm, so the change has to be
                // reported by hand, or leaving the page would not count it as unsaved.
                entered()
              },
            }),
      ]),
      section(
        '评测结果',
        [
          fields(result).text('text', '考核得分', {
            readonly: true,
            required: '请点击计算得分按钮',
            hint: isEditable() && !result.text ? '请计算考核得分' : undefined,
            action: { text: '计算得分', onTap: calculate },
          }),
          f.pick('evaluatingEmployee', '评测人', persons, { readonly: true }),
          f.shown('evaluatingTime', '评测时间'),
          f.area('evaluationPeriod', '评价', { placeholder: '请填写评价' }),
        ],
        GRADING,
      ),
      section('附件信息', [f.files('attachment')]),
      isEditable() ? h(SaveBar, { buttons: [button('保存草稿', false), button('保存', true)] }) : h('div'),
    ])
})
