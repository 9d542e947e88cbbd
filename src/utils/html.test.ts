/*
 * Runs `cleanHtml` over pairs of raw and expected HTML, from markup that must come back unchanged
 * to null.
 */
import { expect, test } from 'vitest'
import { cleanHtml } from './html'

// A forbidden tag may leave its content behind, as the button leaves 看, whereas script and style
// take theirs with them. The video gets `controls` because the hook runs before `autoplay` is
// removed.
test.each([
  [
    '<p style="color:red">各位同事<br><a href="https://a.test/">附件</a></p>',
    '<p style="color:red">各位同事<br><a href="https://a.test/">附件</a></p>',
  ],
  ['<img src="x" onerror="alert(1)"><script>alert(1)</script>', '<img src="x">'],
  ['<a href="javascript:alert(1)">x</a><iframe src="https://a.test"></iframe>', '<a>x</a>'],
  ['<style>body{display:none}</style><form action="https://a.test"><b>y</b></form>', '<b>y</b>'],
  ['<img src="x" usemap="#m"><map name="m"><area shape="default" href="https://a.test"></map>', '<img src="x">'],
  ['<button popovertarget="p">看</button><div id="p" popover><input type="password"></div>', '看<div id="p"></div>'],
  ['<dialog open><label for="amount">z</label></dialog>', '<label>z</label>'],
  ['<video src="a.mp4" autoplay></video>', '<video src="a.mp4" controls=""></video>'],
  ['<h2 data-tab="流程">一</h2>', '<h2>一</h2>'],
  ['<ol data-pm-slice="3 3 []"><li data-checked="true">一</li></ol>', '<ol><li data-checked="true">一</li></ol>'],
  [null, ''],
])('%s', (html, clean) => {
  expect(cleanHtml(html)).toBe(clean)
})
