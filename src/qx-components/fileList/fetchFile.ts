import { download, openDocument, plainName, staying, toast, Withheld } from '@/platform'

/**
 * Keeps a file on the phone under this name, says so, and opens it. Whoever has gone on to another page meanwhile is only
 * told.
 */
export async function fetchFile(url: string, name: string) {
  const isHere = staying()
  try {
    const path = await download(url, name)
    await toast(`文件已保存：${plainName(name)}`, { mask: isHere() })
    if (isHere()) await openDocument(path).catch(() => toast('手机上没有能打开此文件的应用'))
  } catch (error) {
    console.warn(error)
    await toast(error instanceof Withheld ? error.message : '下载失败', { mask: isHere() })
  }
}
