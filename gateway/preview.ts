/*
 * Decodes the address in the query, chooses an element by the file's ending and answers with one
 * HTML page. The file is not fetched here: the browser loads pictures and .txt files from their
 * address, and all else is shown as its name above blank bars.
 */
import { Answer } from './answers'

/**
 * Numeric references, "<" as "&#60;", hold in text and in quoted attributes alike.
 */
const escape = (text: string) => text.replace(/[&<>"']/g, letter => `&#${letter.charCodeAt(0)};`)

/** Shows a document under a watermark, as the online-preview service would. Only pictures and texts are the file itself. */
export function preview(query: Record<string, string>) {
  // A missing `url` decodes to nothing and ends in the 400 below, as does any scheme but http and
  // https.
  const address = Buffer.from(query.url ?? '', 'base64').toString('utf8')
  if (!/^https?:\/\//.test(address)) return new Answer('无法预览该文件', 'text/plain; charset=utf-8', 400)
  const name = decodeURIComponent(address.split('/').pop() ?? '')
  const shown = /\.(png|jpe?g|gif|svg|bmp|webp)$/i.test(name)
    ? `<img src="${escape(address)}" alt="">`
    : /\.txt$/i.test(name)
      ? `<iframe src="${escape(address)}"></iframe>`
      : `<article><h1>${escape(name)}</h1>${'<p></p>'.repeat(14)}</article>`
  // Without a text the overlay is left out altogether. Otherwise forty copies cover the page and
  // let clicks through.
  const mark = escape(query.watermarkTxt ?? '')
  return new Answer(
    `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escape(name)}</title>
<style>
  body { margin: 0; background: #eef0f4; font: 15px/1.6 sans-serif; color: #333 }
  img, iframe, article { display: block; width: 100%; box-sizing: border-box; border: 0; background: #fff }
  iframe { height: 100vh }
  article { min-height: 100vh; padding: 32px 24px }
  h1 { font-size: 18px; overflow-wrap: anywhere }
  p { height: 10px; border-radius: 5px; background: #e6e9ef }
  p:nth-child(4n) { width: 60% }
  div { position: fixed; inset: 0; overflow: hidden; pointer-events: none; color: #8884; display: flex; flex-wrap: wrap; gap: 90px 40px }
  span { rotate: -24deg }
</style>
${shown}${mark && `<div>${`<span>${mark}</span>`.repeat(40)}</div>`}</html>`,
    'text/html; charset=utf-8',
  )
}
