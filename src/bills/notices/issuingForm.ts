/*
 * Builds the form on which a publication is written and addressed to receivers. Setup joins the
 * store's selected persons to the bill: once `useReceivers` reports them ready, a watcher copies
 * each change of the selection into `selectEmpList`. The check lets a save through only when the
 * receivers have been read and at least one is chosen.
 */
import { computed, watch, type VNode } from 'vue'
import { assign, fields, own, section } from '@/fields'
import type { BillKind, Shown } from '@/frames/bill'
import { billForm } from '@/frames/form'
import { useStore } from '@/store'
import ContentField from './ContentField.vue'
import type { Publication, SentReceiver } from './publications'
import { sourcesFor, toSelectEmpList } from './receivers'
import ReceiverSources from './ReceiverSources.vue'
import { useReceivers } from './useReceivers'

interface Issued {
  id?: string
  title: string
  intensiveType: string
  handlerId: string
  handlerId_dictText: string
  content: string
  attachments: string
  selectEmpList?: SentReceiver[]
}

function useIssuing<M extends Issued>(kind: BillKind<M> & Publication, bill: Shown<M>) {
  const store = useStore()
  const receivers = useReceivers(kind, bill.id)
  // Until the state is 'ready' the getter gives false and the bill's own list stays as it is. An
  // empty array is truthy and is copied too, so a selection from which everybody was removed also
  // reaches the bill. The sync flush leaves no moment in which a check could still see the old
  // list.
  watch(
    () => receivers.state === 'ready' && store.selectPerson,
    persons => persons && (bill.selectEmpList = toSelectEmpList(persons)),
    { immediate: true, flush: 'sync' },
  )
  return { receivers, sources: computed(() => sourcesFor(bill.intensiveType)) }
}

/** The form on which something is written and sent to receivers. `head` answers its own fields above the text. */
export const issuingForm = <M extends Issued>(
  kind: BillKind<M> & Publication,
  { level, head }: { level: string; head: (bill: Shown<M>, publisher: VNode, level: VNode) => VNode[] },
) =>
  billForm(kind, {
    checksDraft: true,
    setup: bill => useIssuing(kind, bill),
    sections(bill, { receivers, sources }) {
      const store = useStore()
      const f = fields<Issued>(bill)
      const publisher = f.computed('发布人', bill.handlerId_dictText || store.userInfo.realname, { starred: true })
      // Receivers are chosen among those whom the level admits: another one starts them anew.
      const levelField = f.dict('intensiveType', level, 'document_intensive_type', {
        required: true,
        onPick: receivers.clear,
      })
      return [
        section('基本信息', [
          f.text('title', '标题', { required: true, maxlength: 100 }),
          ...head(bill, publisher, levelField),
          own(ContentField, { record: bill }),
        ]),
        section('附件信息', [f.files('attachments', '附件', { fileType: '.pdf, .PDF' })]),
        section('选择接收人', [
          own(ReceiverSources, { title: '接收人', sources, state: receivers.state, onRetry: receivers.load }),
        ]),
      ]
    },
    async check(bill, { receivers }) {
      // A failed read is tried once more within the save. The state is then looked at again, so a
      // second failure, or a read still on its way, stops the save with a message.
      if (receivers.state === 'failed') await receivers.load()
      if (receivers.state !== 'ready') return '接收人还没有读取完成，请稍后再保存'
      if (!bill.selectEmpList?.length) return '请选择接收人！'
    },
    // The server has named the publisher of a new one. Should its start fail, the next save must not erase them.
    afterSave(bill, _, { query }) {
      const { empId, realname } = useStore().userInfo
      // A bill that was opened by its id keeps the publisher it came with.
      if (!query.id) assign<Issued>(bill, { handlerId: empId, handlerId_dictText: realname })
    },
  })
