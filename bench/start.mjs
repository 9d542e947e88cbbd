/**
 * From the address typed to the first page drawn, with nothing cached. The ratio takes the sign-in page, which is as
 * plain as the empty one: what is left is the app itself. The fastest of many runs is the one least disturbed.
 */
export default async function start({ visit }) {
  const signIn = { site: 'app', path: '#/pages/login/login', signedIn: false }
  const home = { site: 'app' }
  const empty = { site: 'empty' }
  const fastest = new Map()
  for (let turn = 0; turn < 15; turn++)
    for (const first of [signIn, home, empty]) {
      const page = await visit(first.site, first)
      const drawn = await page.evaluate(() => window.drawn)
      fastest.set(first, Math.min(drawn, fastest.get(first) ?? Infinity))
      await page.context().close()
    }
  const ratio = fastest.get(signIn) / fastest.get(empty)
  return [
    { what: 'App start against an empty Vue and Vant page', value: ratio, unit: '×', under: 1.5 },
    { what: '  until the sign-in page is drawn', value: fastest.get(signIn), unit: 'ms' },
    { what: '  until the home page is drawn', value: fastest.get(home), unit: 'ms' },
  ]
}
