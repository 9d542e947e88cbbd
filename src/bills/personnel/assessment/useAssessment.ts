/*
 * Holds the state of one probation questionnaire and its score. After setup it waits for the
 * opener's message, reads the stored sheet and then the questions, and lays the stored answers
 * onto them. Choosing another answer drops the result until `score` works it out again, and
 * `handBack` sends the sheet to the opener with a flag for completeness.
 */
import { reactive, ref, shallowRef } from 'vue'
import { whyNot } from '@/frames/detail/late'
import { usePage } from '@/platform'
import {
  gradeOf,
  ProbationAssessment,
  questionsOf,
  readQuestionnaire,
  scoreOf,
  sheetOf,
  type AssessedBill,
  type QuestionNode,
} from './assessment'

const UNGRADED = '分'

/** The sheet of the bill that the page's opener hands over. */
export function useAssessment() {
  const { channel } = usePage()
  const message = shallowRef<{ data: AssessedBill; disableSubmit?: boolean }>()
  const sheet = reactive(new ProbationAssessment())
  const grade = ref(UNGRADED)
  const isBegun = ref(false)
  const isLoading = ref(false)
  const failure = ref('')

  // Writes the answer to the question and to the sheet under the question's code, but not to
  // `evaluating`, which `score` reads; `choose` adds that itself.
  function note(question: QuestionNode, answer?: string) {
    question.value = answer
    Object.assign(sheet, { [question.code]: answer })
  }

  async function begin(bill: AssessedBill) {
    Object.assign(sheet, await sheetOf(bill))
    if (Number(sheet.evaluatingResult)) grade.value = gradeOf(Number(sheet.evaluatingResult))
    isBegun.value = true
  }

  async function load() {
    failure.value = ''
    isLoading.value = true
    try {
      // Once the stored sheet is in, a further `load` fetches only the questions, so answers
      // chosen since aren't overwritten.
      if (!isBegun.value) await begin(message.value!.data)
      sheet.question = await readQuestionnaire()
      for (const question of questionsOf(sheet.question)) note(question, sheet.evaluating[question.code])
    } catch (error) {
      failure.value = whyNot(error)
    }
    isLoading.value = false
  }

  void channel.next<typeof message.value>('sendMessage').then(given => {
    message.value = given
    return load()
  })

  return {
    sheet,
    grade,
    isLoading,
    failure,
    load,
    entryTime: () => message.value?.data.entryTime,
    isEditable: () => isBegun.value && !message.value?.disableSubmit,
    choose(question: QuestionNode, answer: string) {
      // Choosing the same answer again would otherwise wipe a score that still holds.
      if (question.value === answer) return
      note(question, answer)
      sheet.evaluating[question.code] = answer
      sheet.evaluatingResult = ''
      grade.value = UNGRADED
    },
    score() {
      sheet.evaluatingResult = scoreOf(sheet.evaluating)
      grade.value = gradeOf(sheet.evaluatingResult)
    },
    handBack: (isComplete: boolean) => channel.emit('acceptMessage', { data: sheet, flag: isComplete }),
  }
}
