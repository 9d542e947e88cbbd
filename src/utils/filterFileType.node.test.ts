/*
 * Checks how stored paths are split, named, sized and sorted, with the platform mocked.
 */
import { expect, test, vi } from 'vitest'
import { filterFileType } from './filterFileType'

vi.mock('@/platform', () => ({
  // The size is the number before the extension: 12288 bytes give 12.00KB, shown as 12KB.
  fileSize: async (url: string) => Number(/(\d+)\.\w+$/.exec(url)![1]),
  settings: { gatewayOrigin: 'https://gateway.test' },
}))

test('all files are there at once, in their order and with their sizes', async () => {
  expect(filterFileType('')).toBe(false)
  expect(await filterFileType('a/b/512.pdf,a/12288.PNG,a/1572864.Png')).toMatchObject({
    imageData: [{ name: '12288', type: '.PNG', size: '12KB' }],
    fileData: [
      { name: 'b/512', size: '512B' },
      { name: '1572864', size: '1.50MB' },
    ],
  })
})
