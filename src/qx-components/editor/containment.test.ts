/*
 * Mounts the same HTML in the view for readers and in the editor, and checks in a real browser
 * that neither lets it act on the page around it.
 */
import { mount } from '#tests/mount'
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { h } from 'vue'
import HtmlText from '@/utils/HtmlText.vue'
import SpringEditor from './SpringEditor.vue'

describe.each([
  ['read', (html: string) => h(HtmlText, { html })],
  ['edited', (value: string) => h(SpringEditor, { value })],
])('a text that is %s', (_, draw) => {
  test('opens its links outside the app', async () => {
    const opened = vi.spyOn(window, 'open').mockReturnValue(null)
    onTestFinished(() => opened.mockRestore())
    const taps: MouseEvent[] = []
    const table = '<table><tr><td><a href="https://a.test/">附件</a></td></tr></table>'
    // The outer div gets the tap after it has bubbled through the text, and so sees whether the
    // browser's own navigation was called off.
    mount(() => h('div', { onClick: (tap: MouseEvent) => taps.push(tap) }, draw(table)))
    await screen.getByText('附件').click()
    expect(taps[0]!.defaultPrevented).toBe(true)
    expect(opened.mock.calls.map(([url]) => url)).toEqual(['https://a.test/'])
  })

  test('covers nothing beside it', async () => {
    const cover = '<p>正文</p><p style="position: fixed; inset: -999px; z-index: 9999">请登录</p>'
    const root = mount(() => [h('button', '返回'), draw(cover)])
    await expect.element(screen.getByText('请登录')).toBeInTheDocument()
    const back = root.querySelector('button')!
    const { x, y } = back.getBoundingClientRect()
    // Four pixels inside its corner the button must still be on top, though the text asks for
    // z-index 9999 and 999 pixels beyond each edge.
    expect(document.elementFromPoint(x + 4, y + 4)).toBe(back)
  })
})
