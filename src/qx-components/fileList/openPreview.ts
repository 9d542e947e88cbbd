import { openPage } from '@/platform'

/** Shows a document through the online-preview service, under the watermark's text when there is one. */
export const openPreview = (url: string, watermarkTxt?: string) =>
  // That page decodes the address once more after the page stack has.
  openPage('/pages/previewFile/previewFile', { url: encodeURIComponent(url), watermarkTxt })
