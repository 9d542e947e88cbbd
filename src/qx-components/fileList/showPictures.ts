import { chooseAction, previewImages, saveToAlbum, toast, Withheld } from '@/platform'

interface Options {
  /** The picture to start with, counted from 0. */
  current?: number
  /** Keeps a picture on the phone and answers where. */
  save?: (url: string) => Promise<string>
}

/** Shows pictures full-screen; a long press offers to keep the one on screen. */
export function showPictures(urls: string[], { current, save = saveToAlbum }: Options = {}) {
  previewImages({
    urls,
    current,
    async onLongPress(url) {
      if (!(await chooseAction(['保存图片']))) return
      try {
        await toast(`文件已保存：${await save(url)}`, { duration: 3000, mask: true })
      } catch (error) {
        console.warn(error)
        await toast(error instanceof Withheld ? error.message : '失败请重新下载', { mask: true })
      }
    },
  })
}
