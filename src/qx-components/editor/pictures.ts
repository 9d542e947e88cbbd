/*
 * Puts an uploaded picture into the text, resizes it by dragging and tells where its corner is.
 * Inserting waits for the user's choice and then for the upload, and only then touches the
 * document. Dragging writes a new width into the selected picture's attributes with each pointer
 * move, so the document holds the current size throughout.
 */
import { NodeSelection, type Transaction } from 'prosemirror-state'
import type { EditorView } from 'prosemirror-view'
import { ref } from 'vue'
import { FailedCall, Refusal } from '@/api/request'
import { pickImages, toast } from '@/platform'
import { imageUrl } from '@/utils/files'
import { patiently } from '@/utils/patiently'
import { storeFile } from '../upload/storeFile'
import { schema } from './schema'

const isPicture = ({ selection }: EditorView['state']) =>
  selection instanceof NodeSelection && selection.node.type === schema.nodes.picture

/** Readers load it from the server: it is stored there before it stands in the text. */
export async function insertPicture(view: EditorView) {
  const [file] = await pickImages({ count: 1 })
  // Nothing was picked, or the editor was closed while the user was choosing.
  if (!file || view.isDestroyed) return
  const percent = ref(0)
  const stop = new AbortController()
  const storing = storeFile(file, {
    formData: { biz: 'temp' },
    onProgress: share => (percent.value = Math.round(share * 100)),
    signal: stop.signal,
  })
  try {
    const stored = await patiently(storing, () => `图片上传中 ${percent.value}%`)
    const kept = { src: imageUrl(stored.message), width: '100%', height: '20%' }
    // The state is read after the upload, so the picture lands at the selection of that moment,
    // and typing done meanwhile is kept.
    view.dispatch(view.state.tr.replaceSelectionWith(schema.nodes.picture.create({ kept })).scrollIntoView())
  } catch (error) {
    // This failure ends the upload without a message from here; a refusal shows its own text,
    // anything else the general one.
    if (error instanceof FailedCall) return stop.abort()
    void toast(error instanceof Refusal ? error.message : '图片上传失败，请重试', { kind: 'error' })
  }
}

/** Drags the corner of the selected picture. Its width follows the text's, whatever screen it is read on. */
export function resizePicture(view: EditorView, event: PointerEvent) {
  // Needs a selected picture. Changing an attribute moves no positions, so this one serves for the
  // whole drag.
  const { from } = view.state.selection
  const picture = view.nodeDOM(from) as HTMLElement
  const left = picture.getBoundingClientRect().left
  const full = picture.parentElement!.clientWidth
  const handle = event.target as HTMLElement
  // Moves keep coming to the handle even when the finger slips off it.
  handle.setPointerCapture(event.pointerId)
  let first: Transaction | undefined
  handle.onpointermove = ({ clientX }) => {
    // With the left edge at 20 and a text width of 300, a pointer at 170 gives 50%; one at 400
    // gives 127, cut to 100%.
    const width = `${Math.min(100, Math.max(10, Math.round(((clientX - left) / full) * 100)))}%`
    // The height is left out, or the one given on insertion would stay while the width changes.
    const { height: _, ...kept } = view.state.doc.nodeAt(from)!.attrs.kept
    const tr = view.state.tr.setNodeAttribute(from, 'kept', { ...kept, width })
    // The whole drag is undone at once.
    if (first) tr.setMeta('appendedTransaction', first)
    first ??= tr
    view.dispatch(tr)
  }
  handle.onpointerup = handle.onpointercancel = () => (handle.onpointermove = null)
}

/** Where the selected picture ends, within the editor. */
export function pictureCorner(view: EditorView) {
  if (!isPicture(view.state)) return
  const picture = (view.nodeDOM(view.state.selection.from) as HTMLElement).getBoundingClientRect()
  const frame = view.dom.parentElement!.getBoundingClientRect()
  return { left: `${picture.right - frame.left}px`, top: `${picture.bottom - frame.top}px` }
}
