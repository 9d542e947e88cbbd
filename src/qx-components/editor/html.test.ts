/*
 * Sends HTML through read and write and compares the strings, once for texts that can be edited
 * and once for those that can only be shown. Further tests cover what must get lost on the way and
 * what write does with a document that never went through read.
 */
import { describe, expect, it } from 'vitest'
import { read, write } from './html'
import { schema } from './schema'

const again = (html: string) => write(read(html))
/**
 * Goes by the node names in the printed tree, which also has the letters of the text, so no sample
 * may contain this word itself.
 */
const isForeign = (html: string) => read(html).toString().includes('foreign')

describe('a text that is loaded and written again', () => {
  it.each([
    ['paragraphs', '<p>各位同事：</p><p>周五下午两点开会。</p>'],
    ['blank lines', '<p>一</p><p><br></p><p>二<br>三</p>'],
    [
      'letters formatted within each other',
      '<p><strong><span style="color: rgb(0, 0, 255);">注<em>意</em></span></strong>事项</p>',
    ],
    ['the same the other way round', '<p><span style="font-size:24px"><strong>注意</strong></span></p>'],
    [
      'lines with their own style',
      '<h1 style="text-align: center;">通知</h1><p class="MsoNormal" style="text-indent:21.0pt;mso-char-indent-count:2.0">正文</p>',
    ],
    ['lists in lists', '<ol><li>一</li><li>二<ul><li>甲</li><li><p>乙</p><p>丙</p></li></ul></li></ol>'],
    ['a check list', '<ul><li data-checked="true" style="list-style-type: &quot;☑ &quot;;">已完成</li></ul>'],
    [
      'pictures, links and rules',
      '<p><img src="https://a.example/a.png" width="100%" height="20%"><a href="https://a.example/" target="_blank">附件</a></p><hr>',
    ],
    ['typed blanks', '<p>&nbsp; 两格，a&nbsp; b</p>'],
    ['nothing', ''],
  ])('comes back unchanged and can be edited: %s', (_, html) => {
    expect(again(html)).toBe(html)
    // Without this a row would pass as well if the editor had given up on it, since a foreign
    // block is written back as it came.
    expect(isForeign(html)).toBe(false)
  })

  it.each([
    [
      'a table',
      '<p>安排：</p><table border="1"><tbody><tr><td colspan="2"><p>周一</p><p><br></p></td></tr></tbody></table><p>完</p>',
    ],
    ['a film amid text', '<p>看<video src="https://a.example/a.mp4" controls=""></video>这里</p>'],
    ['a page in boxes', '<div class="WordSection1"><p>一</p><table><tbody><tr><td>二</td></tr></tbody></table></div>'],
  ])('comes back unchanged where it can only be shown: %s', (_, html) => {
    expect(again(html)).toBe(html)
    expect(isForeign(html)).toBe(true)
  })

  it('can be edited around what the editor has no buttons for', () => {
    const content = read('<div><p>一</p><table><tbody><tr><td>二</td></tr></tbody></table></div>')
    // The box stays open for editing, and just the table within it is set aside.
    expect(content.toString()).toBe('doc(box(line("一"), foreign))')
  })

  it('loses what would run or ask', () => {
    expect(again('<p onclick="alert(1)">一<img src="x" onerror="alert(2)"></p><script>alert(3)</script>')).toBe(
      '<p>一<img src="x"></p>',
    )
    expect(again('<p popover>一<input type="password"></p>')).toBe('<p>一</p>')
    // This is the attribute in which read keeps the source of a foreign block and which write
    // turns into HTML. One that comes with the text must not be taken for it.
    expect(again('<div data-foreign="<img src=x onerror=alert(1)>"></div>')).not.toContain('onerror')
    expect(again('<p><a href="javascript:alert(1)">二</a></p>')).not.toContain('javascript')
  })

  it('has only what a text may have, whoever made it', () => {
    const { doc, list, item, line } = schema.nodes
    const kept = { style: 'color: red', onclick: 'alert(1)', srcdoc: '<script>alert(2)</script>' }
    // Nodes built by hand skip the cleaning in read, so the drawing has to refuse by itself: the
    // iframe becomes a p, and of the three attributes only style is left.
    const made = list.create({ tag: 'iframe', kept }, item.create(null, line.create(null, schema.text('一'))))
    expect(write(doc.create(null, made))).toBe('<p style="color: red"><li>一</li></p>')
  })

  it('turns bare text into paragraphs', () =>
    expect(again('一<b>二</b><p>三</p>四')).toBe('<p>一<b>二</b></p><p>三</p><p>四</p>'))
})
