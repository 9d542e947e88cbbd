/*
 * Offers oil cards, searched by the name of the person who receives the money. The typed text is
 * sent as `cardRecipientName`, while the title and the first line read `cardRecipient_dictText`.
 * Chosen cards are read back by id through a different endpoint.
 */
import { erpOilCardManagerPopList, erpOmcProjectOilCardInfo } from '@/api'
import type { PageResult } from '@/api/request'
import { byId, picker, type Entries } from '../pickerEngine/definition'

/** Who is given petrol money, and on which card. */
export type OilCard = Entries<{
  cardNumber: string
  cardRecipient: string
  cardRecipientDeptId: string
  rdeptName: string
}>

/** `qSelectOilcardInputPopup` */
export const oilCards = picker({
  query: {},
  // There is no `whenSet` here: the typed name is in the request even when it is empty.
  list: (_query, cardRecipientName, page) =>
    erpOilCardManagerPopList<PageResult<OilCard>>({
      ...page,
      column: 'createTime,id',
      cardRecipientName,
      field: 'id,,,cardRecipient_dictText,cardRecipientDeptId_dictText,cardNumber',
    }),
  read: byId<OilCard>(erpOmcProjectOilCardInfo),
  search: '请输入领款人姓名',
  title: 'cardRecipient_dictText',
  lines: [
    ['用户姓名', 'cardRecipient_dictText'],
    ['部门', 'rdeptName'],
    ['油卡卡号', 'cardNumber'],
  ],
})
