import dayjs from 'dayjs'
import { openPreview } from '@/qx-components/fileList/openPreview'
import type { UserInfo } from '@/store'
import { is } from '@/utils/codes'
import { imageUrl } from '@/utils/files'
import type { OpinionCollectionRecord } from './publications'

interface Reading {
  request: Partial<OpinionCollectionRecord>
  reader: Pick<UserInfo, 'username' | 'empId'>
  /** The reader's step in passing the request on; empty when there is none. */
  progress?: string
  /** Opened to read and answer, not to pass on. */
  onlyLook?: string
  hasPerm: (code: string) => boolean
}

/** What a reader of an opinion request may do. */
export function rightsOf({ request, reader, progress, onlyLook, hasPerm }: Reading) {
  const isCreator = reader.username === request.createBy
  const isCollector = reader.empId === request.collectorEmpId
  const seesAnswers = hasPerm('publishCollectOpinionBtn')
  return {
    seesFeedback: isCreator ? seesAnswers || hasPerm('publishCollectOpinionBtns') : isCollector || seesAnswers,
    seesSigned: hasPerm('publishCollectSignOpinionBtn'),
    mayForward: !onlyLook,
    mayAnswer: !!onlyLook && !is(progress, 1),
  }
}

/** No deadline, or one that can't be read, never passes. */
export const isPast = (deadline?: string, now = dayjs()) => !!deadline && dayjs(deadline).isBefore(now)

/** Answers count until the end of the deadline's minute. */
export const isMinutePast = (deadline?: string, now = dayjs()) => isPast(deadline, now.startOf('minute'))

/** A document under the name of whoever reads it. */
export const openAttachment = (path: string, { orgCodeTxt, realname, workNo }: UserInfo) =>
  openPreview(imageUrl(path), [orgCodeTxt, realname, workNo].join('-'))
