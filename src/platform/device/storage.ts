import { credentials, forgetCredentials } from './credentials'
import { onPhone } from './native'

type Texts = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>

const SECRET = 'ACCESS_TOKEN'

let phoneTexts: Texts | undefined
const texts = () => phoneTexts ?? localStorage

const parsed = new Map<string, { text: string; value: unknown }>()

function freeze(value: unknown) {
  if (typeof value !== 'object' || value === null) return
  Object.freeze(value)
  Object.values(value).forEach(freeze)
}

function parse(text: string): unknown {
  try {
    const value: unknown = JSON.parse(text)
    freeze(value)
    return value
  } catch {
    return text
  }
}

/** Texts and plain records that outlive the app, there at once. */
export const storage = {
  /** A record is read once and handed to everybody, so it is frozen: copy it to change it. */
  get<T = string>(key: string): T | '' {
    const text = texts().getItem(key)
    if (text === null) return ''
    let known = parsed.get(key)
    if (known?.text !== text) parsed.set(key, (known = { text, value: parse(text) }))
    return known.value as T
  },
  set(key: string, value: unknown) {
    texts().setItem(key, JSON.stringify(value ?? ''))
  },
  remove(key: string) {
    parsed.delete(key)
    texts().removeItem(key)
  },
}

/** On the phone the stores answer later: everything is read before the app starts, and each change follows in its order. */
export async function loadStorage() {
  if (!onPhone) return
  const { Preferences } = await import('@capacitor/preferences')
  const { keys } = await Preferences.keys()
  if (!keys.length) await forgetCredentials().catch(console.warn)

  const values = new Map<string, string>()
  const keep = (key: string, text: string | null) => void (text && values.set(key, text))
  await Promise.all([
    ...keys.map(async key => keep(key, (await Preferences.get({ key })).value)),
    credentials.get(SECRET).then(text => keep(SECRET, text)),
  ])

  let written: Promise<unknown> = Promise.resolve()
  const write = (change: () => Promise<void>) => void (written = written.then(change).catch(console.error))
  phoneTexts = {
    getItem: key => values.get(key) ?? null,
    setItem(key, value) {
      values.set(key, value)
      write(() => (key === SECRET ? credentials.set(key, value) : Preferences.set({ key, value })))
    },
    removeItem(key) {
      values.delete(key)
      write(() => (key === SECRET ? credentials.set(key, '') : Preferences.remove({ key })))
    },
  }
}
