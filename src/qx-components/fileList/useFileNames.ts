/*
 * Looks up the upload names of files one at a time and keeps them in a reactive map, so that shown
 * names change as answers arrive.
 */
import { onScopeDispose, reactive, watch } from 'vue'
import { getFillName } from '@/api'
import { plainName } from '@/platform'
import type { Attachment } from './attachments'

/**
 * Never rejects: a failed call or an empty result gives the stored name, so the loop goes on and
 * the reading flag is reset.
 */
const readName = (fillName: string) =>
  getFillName<string>({ fillName }).then(
    ({ success, result }) => (success && result) || fillName,
    () => fillName,
  )

/** The names that files were uploaded with, asked for one after another; until then the stored ones. */
export function useFileNames(files: () => Attachment[]) {
  const names = reactive(new Map<string, string>())
  let reading = false
  let isShown = true

  async function read() {
    if (reading) return
    reading = true
    // Asks for the current files each round, so deleted ones are skipped and new ones found.
    const next = () => (isShown ? files().find(file => !names.has(file.storedName))?.storedName : undefined)
    for (let name = next(); name !== undefined; name = next()) names.set(name, await readName(name))
    reading = false
  }

  watch(files, read, { immediate: true })
  onScopeDispose(() => (isShown = false))
  return (file: Attachment) => plainName(names.get(file.storedName) ?? file.storedName)
}
