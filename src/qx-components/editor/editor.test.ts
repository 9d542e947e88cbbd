/*
 * Drives the mounted editor through its buttons, the keyboard and the clipboard, and judges it
 * mainly by the HTML that it emits. What is emitted goes into one shared ref and from there back
 * in as the value, as a form would bind it. The ref outlives a test, so open sets it anew before
 * mounting.
 */
import { h, ref } from 'vue'
import { mount } from '#tests/mount'
import { expect, test, vi } from 'vitest'
import { cdp, page as screen, userEvent } from 'vitest/browser'
import SpringEditor from './SpringEditor.vue'

const html = ref('')
const tool = (name: string) => screen.getByRole('button', { name, exact: true }).click()
const text = () => screen.getByRole('textbox')

async function open(content = '') {
  html.value = content
  mount(() =>
    h(SpringEditor, { value: html.value, placeholder: '请输入内容', onInput: written => (html.value = written) }),
  )
  // The tap puts the focus into the text, where the keys that a test presses next have to arrive.
  await text().click()
}
const pressed = () =>
  screen
    .getByRole('button', { pressed: true })
    .elements()
    .map(button => (button as HTMLElement).title)
/** A tap on "复制" or "粘贴". */
function useClipboard(what: 'copy' | 'paste', clipboardData = new DataTransfer()) {
  text()
    .element()
    .dispatchEvent(new ClipboardEvent(what, { clipboardData, bubbles: true, cancelable: true }))
  // After a copy this holds what the editor has put in, ready to be handed on to a paste.
  return clipboardData
}
function paste(copied: string) {
  const clipboardData = new DataTransfer()
  clipboardData.setData('text/html', copied)
  useClipboard('paste', clipboardData)
}
const selectAll = () => userEvent.keyboard('{Control>}a{/Control}')

test('a format goes onto what is selected, and off it with the second tap', async () => {
  await open('<p>放假</p>')
  await selectAll()
  for (const name of ['加粗', '文字颜色', '段后距', '居中']) await tool(name)
  expect(html.value).toBe(
    '<p style="margin-bottom: 20px; text-align: center"><strong><span style="color: #0000ff">放假</span></strong></p>',
  )
  // The titles come in the order of the page, not in that of the taps.
  expect(pressed()).toEqual(['加粗', '居中', '段后距', '文字颜色'])
  for (const name of ['加粗', '文字颜色', '段后距', '居中']) await tool(name)
  expect(html.value).toBe('<p>放假</p>')
})

test('a format of a text from a desktop is known by what it does, and replaced by the button’s own', async () => {
  await open('<p style="mso-pagination:none"><b><font style="font-size: 12px; mso-font-kerning: 0">放假</font></b></p>')
  await selectAll()
  // The text has a size, but 12px isn't the 24px that the button gives, so only bold counts as
  // pressed.
  expect(pressed()).toEqual(['加粗'])
  await tool('字号')
  // Only the font-size leaves the font element. Its other property and the bold around it stay as
  // they were written.
  expect(html.value).toBe(
    '<p style="mso-pagination:none"><b><font style="mso-font-kerning: 0"><span style="font-size: 24px">放假</span></font></b></p>',
  )
})

test('what is chosen before typing holds for what is typed, in the next line too', async () => {
  await open()
  await tool('斜体')
  await tool('居中')
  await userEvent.keyboard('a{Enter}b')
  await tool('斜体')
  await userEvent.keyboard('c')
  expect(html.value).toBe('<p style="text-align: center"><em>a</em></p><p style="text-align: center"><em>b</em>c</p>')
})

test('lists are made, turned into another kind, and left', async () => {
  await open()
  await tool('待办列表')
  await userEvent.keyboard('a{Enter}b')
  const item = (text: string) => `<li data-checked="false" style="list-style-type: &quot;☐ &quot;">${text}</li>`
  expect(html.value).toBe(`<ul>${item('a')}${item('b')}</ul>`)
  await tool('有序列表')
  // The first Enter opens an empty third item, the second one turns that into a line after the
  // list.
  await userEvent.keyboard('{Enter}{Enter}c')
  expect(html.value).toBe('<ol><li>a</li><li>b</li></ol><p>c</p>')
})

test('text that a Chinese keyboard composes gets the chosen format, and is written once', async () => {
  await open('<p>中秋</p>')
  await userEvent.keyboard('{End}')
  await tool('加粗')
  // Real composition needs the browser's debugging protocol. The three texts are stages of one
  // word, each replacing the one before, and insertText settles it; a stage written on its own
  // would leave "fang" in the result.
  const keyboard = cdp() as unknown as { send: (command: string, options: object) => Promise<void> }
  for (const text of ['f', 'fang', 'fang jia'])
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await keyboard.send('Input.insertText', { text: '放假' })
  await vi.waitFor(() => expect(html.value).toBe('<p>中秋<strong>放假</strong></p>'))
})

test('a pasted table stays one; pictures of the desktop that it came from are left out', async () => {
  await open('<p>安排</p>')
  await userEvent.keyboard('{Control>}{End}{/Control}')
  const table = '<table><tbody><tr><td>周一</td></tr></tbody></table>'
  // The paragraph's text joins the line with the cursor. The picture goes because its address
  // begins with file:, and onclick goes in the cleaning, so the table arrives bare.
  paste(`<p>如下<img src="file:///C:/一.png"></p>${table.replace('<td', '<td onclick="1"')}`)
  expect(html.value).toBe(`<p>安排如下</p>${table}`)
})

test('a pasted text can’t tell the editor to build what would run', async () => {
  await open()
  // ProseMirror reads data-pm-slice as its own note on the nodes around a copied piece, with their
  // attributes. Taken at its word, this one would wrap the item in a details element with a
  // handler.
  const context = JSON.stringify(['list', { tag: 'details', kept: { open: '', ontoggle: 'stolen = 1' } }])
  paste(`<ul data-pm-slice='0 0 -1 ${context}'><li>开会</li></ul>`)
  expect(html.value).toBe('<ul><li>开会</li></ul>')
})

test('what is copied in the editor arrives as it was', async () => {
  const lines =
    '<ol><li><p>一</p></li><li><p><strong>二</strong></p></li></ol><p style="text-align: center">&nbsp; 三<img src="/static/icon.png" width="40%"></p>'
  await open(lines)
  await selectAll()
  const copied = useClipboard('copy')
  // The text is emptied in between, so that what is found afterwards can have come from the
  // clipboard alone.
  await tool('清空')
  useClipboard('paste', copied)
  expect(html.value).toBe(lines)
  await tool('清空')
  await userEvent.keyboard('  a  b')
  await selectAll()
  useClipboard('paste', useClipboard('copy'))
  expect(html.value).toBe('<p>&nbsp; a &nbsp;b</p>')
})

test('each tool is undone by itself, and leaves what was typed just before', async () => {
  await open()
  await userEvent.keyboard('abc')
  await tool('清空')
  await tool('撤销')
  // One undo brings back all three letters: the clearing must be a step of its own, although it
  // follows the typing closely enough for the history to join them.
  expect(html.value).toBe('<p>abc</p>')
})

test('shows a text that it had written itself, when the form brings it back', async () => {
  await open()
  await userEvent.keyboard('abc')
  const own = html.value
  // The value that comes back equals the last one typed. An editor that skipped whatever it had
  // once emitted would stay empty here.
  html.value = ''
  // A plain string would only have to be contained in the text, so emptiness needs the anchored
  // pattern.
  await expect.element(text()).toHaveTextContent(/^$/)
  html.value = own
  await expect.element(text()).toHaveTextContent('abc')
})

test('shows a text that comes later, and everything is cleared and brought back', async () => {
  await open()
  html.value = '<p>草稿</p><table><tbody><tr><td>表格</td></tr></tbody></table>'
  await expect.element(text()).toHaveTextContent('草稿表格')
  await text().click()
  await tool('清空')
  // The table can't be edited, yet clearing takes it too, and the emitted text is empty rather
  // than an empty paragraph.
  expect(html.value).toBe('')
  await expect.element(screen.getByText('请输入内容')).toBeVisible()
  await tool('撤销')
  expect(html.value).toContain('<td>表格</td>')
})

test('above an open keyboard the tools lie over the buttons of a form, and nothing over the text', async () => {
  const style = 'position: fixed; inset: auto 0 0'
  const value = '<p>正文</p>'.repeat(40)
  mount(() => [h(SpringEditor, { value }), h('footer', { class: 'button-bar', style }, [h('button', '保存')])])
  await text().click()
  // A lower viewport plays the part of the open keyboard. At a height of 500 the point at 480 lies
  // where the form's own button would be, and must hit the tool instead.
  await screen.viewport(390, 500)
  await vi.waitFor(() => expect(document.elementFromPoint(27, 480)?.closest('button')?.title).toBe('加粗'))
  text().element().lastElementChild!.scrollIntoView()
  // With the last line scrolled into view, a point near the upper edge must still hit the text, so
  // the tools can't be lying there as well.
  expect(document.elementFromPoint(27, 60)?.closest('[role=textbox]')).toBe(text().element())
  await screen.viewport(390, 844)
})
