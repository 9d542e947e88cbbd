import { opening, pathOf, waysBy } from './lib.mjs'

const nameOf = path => path.replace('/pages/', '')
const endOf = call => call.split('?')[0].split('/').slice(-2).join('/')

const mayHoldUp = call => !/ProcessHistoryList|queryByFillName|getDictItems/.test(call)

/** A table dictionary's code is "table,text,key", and a condition may follow. */
const tableDictionaryOf = call => /getDictItems\/([^,?]+,[^,?]+,[^,?]+)/.exec(call)?.[1] ?? []

function askedAgain({ path, turns }) {
  const asked = turns.flat().flatMap(tableDictionaryOf)
  const again = new Set(asked.filter((code, index) => asked.indexOf(code) < index))
  return [...again].map(code => `${nameOf(path)}: ${code}`)
}

function lateReads({ path, turns, trips }) {
  const late = turns.slice(2, trips).map(calls => [...new Set(calls.filter(mayHoldUp).map(endOf))].join(', '))
  return `${nameOf(path)}: ${trips ?? 'never whole'} (${late.join(' → ')})`
}

/** Every page that a task opens. Calls are let through together: the turns that a page needs are its round trips. */
export default async function tasks(means) {
  const ways = await waysBy(means.gateway, 'started', 'to-do')
  const page = await means.visit('driven', { path: '#/pages/mine/mine' })
  await page.evaluate(paths => window.app.load(paths), ways.map(pathOf))
  const seen = []
  for (const way of ways) {
    const asked = await opening(way, means)
    seen.push({ path: asked.path, ...(await page.evaluate(asked => window.app.open(asked), asked)) })
    await page.evaluate(() => window.app.close())
  }
  await page.context().close()

  const slower = seen.filter(({ trips = Infinity }) => trips > 2).map(lateReads)
  const again = seen.flatMap(askedAgain)
  return [
    { what: 'Tasks’ pages whole two round trips after the tap', value: seen.length - slower.length, unit: 'pages' },
    { what: '  those where a read waits for another', value: slower.length, unit: 'pages', notes: slower },
    { what: 'Table dictionaries that a page asks for twice', value: again.length, unit: '', under: 1, notes: again },
  ]
}
