/*
 * Keeps the state of a summary page and does its saving, submitting and deleting. `show` moves it
 * between viewing, editing without a bar, and the save bar; what sub-pages answer is laid over the
 * record and decides whether it may be confirmed. Calls to the server run through `sending`, one
 * at a time, which tells a failure instead of passing it on. The list below is told to read itself
 * again whenever the server may have changed.
 */
import { computed, proxyRefs, ref } from 'vue'
import { said } from '@/api/request'
import { assign } from '@/fields'
import { useEnd, useLeave, useOnce, useSaving } from '@/frames/form'
import { useLock } from '@/frames/tasks'
import { modal, onBackPress, toast, usePage } from '@/platform'
import { APPTYPE } from '@/qx-components/pickers'
import { writing } from '@/utils/patiently'
import { $hasPerm } from '@/utils/permissions'
import { tellRefusal } from '@/utils/tellRefusal'
import { isFilledIn } from './rules'
import type { Summary } from './summary'

/** From viewing by "编辑" to editing, by "确定" to the save bar, and from there to the server. */
export function useSummary(summary: Summary, record: { id?: string }) {
  const { query, below } = usePage()
  const { save: store, isLost } = useSaving(summary.kind, record)
  const sent = useOnce()
  const { held, alone } = useLock()
  const [leave, end] = [useLeave(), useEnd()]

  // The form type for editing starts by viewing; only the one for adding starts with editing.
  const beganViewing = query.formType === APPTYPE.EDIT
  const bar = ref<'viewing' | 'save' | undefined>(beganViewing ? 'viewing' : undefined)
  const isEditing = ref(query.formType === APPTYPE.ADD)
  const mayConfirm = ref(false)
  const showsHints = ref(false)

  // No bar means editing. `mayConfirm` falls back each time, so only a new answer in `edit` can
  // set it.
  function show(next: typeof bar.value) {
    bar.value = next
    isEditing.value = !next
    mayConfirm.value = false
  }

  const returnsToViewing = computed(() => !!summary.returnsToViewing && beganViewing && bar.value !== 'viewing')
  // The comma makes the handler answer true once it has gone back to viewing, so that the page
  // isn't left as well.
  onBackPress(() => returnsToViewing.value && (show('viewing'), true))

  // Answers the first thing that is missing, or false when the record is complete.
  const objection = () => summary.lacks?.(record) || (!isFilledIn(record, summary.required) && '请填写必填项信息！')

  async function edit(ask: () => Promise<object | undefined>) {
    const answer = await ask()
    // The sub-page was left without saving: record, bar and hints stay as they are.
    if (!answer) return
    assign(record, answer)
    show(undefined)
    showsHints.value = true
    // Must come after `assign`, to judge the merged record, and after `show`, which sets it to
    // false.
    mayConfirm.value = !objection()
  }

  function updatePrevPageList() {
    below?.call('getList')
    below?.call('getTotla')
  }

  /** After a failure the record can be sent again, or corrected first. */
  const sending = (step: () => Promise<unknown>) => () =>
    alone(() =>
      step().catch(error => {
        // The bar stays while the edit buttons return, so a refused record can be corrected or
        // simply sent again.
        if (bar.value === 'save') isEditing.value = true
        // Only the list can tell the user whether a record without an answer has arrived.
        if (isLost.value) updatePrevPageList()
        tellRefusal(error)
      }),
    )

  const save = sending(async () => {
    showsHints.value = true
    const message = await store()
    // Nothing was stored, so the page stays and the list isn't touched.
    if (message === undefined) return
    updatePrevPageList()
    await end(message)
  })

  const submit = sending(async () => {
    if (!(await modal({ content: '确定提交吗' }))) return
    showsHints.value = true
    const wrong = objection()
    if (wrong) return void toast(wrong)
    // The record must be stored before it is submitted, since a new one has no id until then.
    if (!(await sent.mayRepeat()) || (await store()) === undefined || !record.id) return
    // The record is stored, whatever becomes of its submission.
    const submitting = sent.once(() => said(summary.submit({ id: record.id })))
    // `finally` has the list read again after a failure too, because the record was stored before.
    const message = await writing(submitting.finally(updatePrevPageList))
    // `||`, not `??`: `said` answers "" when the server sends no words.
    await end(message || '提交成功')
  })

  const remove = sending(async () => {
    if (!(await modal({ content: '确定删除吗' })) || !(await sent.mayRepeat())) return
    const removing = sent.once(() => said(summary.deleteData({ id: record.id })))
    const message = await writing(removing.finally(updatePrevPageList))
    void toast(message)
    leave()
  })

  // `submit` is recognised by identity for its look, so it must be passed as it is, not wrapped in
  // another function.
  const buttons = computed(() => {
    const { rights, isProPayContract } = summary
    const button = (text: string, right: string, onTap: () => unknown) => ({
      text,
      onTap,
      plain: onTap !== submit,
      disabled: held.value || !$hasPerm(right),
    })
    if (bar.value === 'viewing')
      return [button('编辑', rights.edit, () => show(undefined)), button('提交', rights.submit, submit)]
    const other = isProPayContract ? button('关闭', rights.saveBar, leave) : button('保存', rights.saveBar, save)
    return [other, button('提交', rights.saveBar, submit)]
  })

  // Lets the page read the values without `.value`. Destructuring the result would cut them off
  // from later changes.
  return proxyRefs({
    bar,
    buttons,
    isEditing,
    mayConfirm,
    showsHints,
    returnsToViewing,
    isLost: computed(() => isLost.value || sent.isLost.value),
    edit,
    remove,
    view: () => show('viewing'),
    confirm: () => show('save'),
  })
}
