import dayjs from 'dayjs'
import { queryByIdEmployeeId, queryByIdHrRoot } from '@/api'
import { need } from '@/api/request'
import { getUserInfo } from '@/store'
import type { Code } from '@/utils/codes'
import { dayText, now } from '@/utils/dates'
import { isEmpty } from '@/utils/isEmpty'

/** A section of the questionnaire, one of its questions, or one of their answers. */
export interface QuestionNode {
  title: string
  code: string
  /** Of a question: the code of the chosen answer. */
  value?: string
  children?: QuestionNode[] | null
}

/** How an employee has done on probation. Each answer also stands on the sheet itself, under its question's code. */
export class ProbationAssessment {
  employeeId = ''
  employeeNo = ''
  gender = ''
  positionId = ''
  /** The day of entry. */
  partTime = ''
  endTime = ''
  /** The answers' codes by those of their questions. */
  evaluating: Record<string, string> = {}
  question: QuestionNode[] = []
  /** The score; empty until it has been worked out for the answers as they stand. */
  evaluatingResult: number | '' = ''
  evaluatingEmployee = ''
  evaluatingTime = ''
  /** What the evaluator has to say. */
  evaluationPeriod = ''
  attachment = ''
}

/** What the sheet reads of a regularisation bill. */
export type AssessedBill = Pick<ProbationAssessment, 'employeeId' | 'employeeNo' | 'gender' | 'positionId'> & {
  entryTime: string
  regularDetail?: ProbationAssessment | null
}

const POINTS: Record<string, number> = { 1: 10, 2: 9, 3: 7, 4: 6, 5: 5 }
const GRADES = [
  [95, 'A优秀'],
  [90, 'B优良'],
  [75, 'C较好'],
  [60, 'D一般'],
] as const

/** The twelfth letter of an answer's code is its rank, from 1 for the best. */
export const scoreOf = (answers: Record<string, string>) =>
  Object.values(answers).reduce((score, code) => score + (POINTS[code.charAt(11)] ?? 0), 0)

export const gradeOf = (score: number) => GRADES.find(([least]) => score >= least)?.[1] ?? 'E较差'

export const endOfProbation = (entryTime: string, months?: Code | null) =>
  entryTime && !isEmpty(months) ? dayText(dayjs(entryTime).add(Number(months), 'month')) : ''

export const questionsOf = (sections: QuestionNode[]) => sections.flatMap(section => section.children ?? [])

export const readQuestionnaire = async () =>
  need(await queryByIdHrRoot<QuestionNode[] | null>({ async: false, pcode: 'A02', removeCode: '' })) ?? []

/** A copy of the bill's sheet, or the beginnings of one. */
export async function sheetOf(bill: AssessedBill): Promise<Partial<ProbationAssessment>> {
  const { employeeId, employeeNo, gender, positionId, entryTime, regularDetail } = bill
  if (regularDetail) return { ...regularDetail, evaluating: { ...regularDetail.evaluating }, question: [] }
  const onboarding = need(await queryByIdEmployeeId<{ probationership?: Code | null } | null>({ employeeId }))
  return {
    employeeId,
    employeeNo,
    gender,
    positionId,
    partTime: entryTime,
    endTime: endOfProbation(entryTime, onboarding?.probationership),
    evaluatingEmployee: getUserInfo().empId,
    evaluatingTime: now(),
  }
}
