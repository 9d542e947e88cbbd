/*
 * Measures and empties the cache: on a phone the files in the cache directory, in a browser the
 * named caches of Cache Storage. Both exported functions choose by `onPhone`, and the filesystem
 * plugin is loaded only when a phone asks.
 */
import { onPhone } from '../device/native'

async function cacheFolder() {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const directory = Directory.Cache

  async function sizeOf(path: string): Promise<number> {
    const { files } = await Filesystem.readdir({ directory, path })
    // A folder below that can't be read counts as 0, so the rest is still summed; a failure at the
    // top rejects.
    const sizes = files.map(file =>
      file.type === 'directory' ? sizeOf(`${path}/${file.name}`).catch(() => 0) : file.size,
    )
    return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0)
  }

  return {
    size: () => sizeOf(''),
    async empty() {
      const { files } = await Filesystem.readdir({ directory, path: '' })
      const removals = files.map(({ name, type }) =>
        type === 'directory'
          ? Filesystem.rmdir({ directory, path: name, recursive: true })
          : Filesystem.deleteFile({ directory, path: name }),
      )
      // Each removal has its own catch: one that fails is logged and the others still finish.
      await Promise.all(removals.map(removal => removal.catch(console.warn)))
    },
  }
}

const browserCaches = async () => ('caches' in globalThis ? await caches.keys() : [])

/** Bytes that can be given back. What the storage holds is no part of them. */
export async function cacheSize(): Promise<number> {
  if (onPhone) return (await cacheFolder()).size()
  if (!(await browserCaches()).length) return 0
  return (await navigator.storage.estimate()).usage ?? 0
}

export async function clearCache(): Promise<void> {
  if (onPhone) return (await cacheFolder()).empty()
  await Promise.all((await browserCaches()).map(name => caches.delete(name)))
}
