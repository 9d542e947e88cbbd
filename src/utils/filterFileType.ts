import { fileSize } from '@/platform'
import { imageUrl } from './files'

const UNITS = ['B', 'KB', 'MB', 'GB']
const IMAGE = /\.(gif|jpe?g|png|svg|GIF|JPE?G|PNG|SVG)$/

function sizeText(bytes: number) {
  const power = [1, 2, 3].filter(power => bytes >= 1024 ** power).length
  return (bytes / 1024 ** power).toFixed(2).replace('.00', '') + UNITS[power]
}

async function describe(path: string) {
  const url = imageUrl(path)
  const dot = path.includes('.') ? path.lastIndexOf('.') : path.length
  return {
    type: path.slice(dot),
    size: sizeText(await fileSize(url)),
    name: path.slice(path.indexOf('/') + 1, dot),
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
