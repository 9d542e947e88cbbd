/*
 * Turns paths joined by "," into records, asks for all sizes at once and parts pictures from other
 * files; without paths the result is a plain `false`, not a promise.
 */
import { fileSize } from '@/platform'
import { extensionOf, imageUrl, sizeText } from './files'

/**
 * An ending in mixed case such as `.Png` doesn't match and counts as a file.
 */
const IMAGE = /\.(gif|jpe?g|png|svg|GIF|JPE?G|PNG|SVG)$/

async function describe(path: string) {
  const url = imageUrl(path)
  const type = extensionOf(path)
  return {
    type,
    size: sizeText(await fileSize(url)).replace('.00', ''),
    name: path.slice(path.indexOf('/') + 1, path.length - type.length),
    url,
    classify: IMAGE.test(path) ? 'image' : 'file',
  }
}

/** Stored files with their sizes, the pictures apart from the others. */
export const filterFileType = (paths?: string | null) =>
  !!paths &&
  Promise.all(paths.split(',').map(describe)).then(files => ({
    imageData: files.filter(file => file.classify === 'image'),
    fileData: files.filter(file => file.classify === 'file'),
  }))
