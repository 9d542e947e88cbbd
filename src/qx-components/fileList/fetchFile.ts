import { download, openDocument, toast } from '@/platform'

/** Keeps a file on the phone under this name, says so, and opens it. */
export async function fetchFile(url: string, name: string) {
  const path = await download(url, name).catch(console.warn)
  if (!path) return toast('下载失败', { mask: true })
  await toast(`文件已保存：${name}`, { mask: true })
  await openDocument(path).catch(() => toast('手机上没有能打开此文件的应用'))
}
