import { chooseAction, previewImages, saveToAlbum, staying, toast, Withheld } from '@/platform'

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
      const isHere = staying()
      // Whoever has gone on to another page is only told.
      const tell = (text: string, duration?: number) => toast(text, { duration, mask: isHere() })
      try {
        await tell(`文件已保存：${await save(url)}`, 3000)
      } catch (error) {
        console.warn(error)
        await tell(error instanceof Withheld ? error.message : '失败请重新下载')
      }
    },
  })
}
