import { http, relaunch, settings, storage, toast } from '@/platform'

export const BASE_URL = `${settings.gatewayOrigin}/miniProgramGateway`
export const ONLINE_BASE_URL = `${settings.previewOrigin}/files/onlinePreview`

export interface Envelope<T = unknown> {
  success: boolean
  code: number | string
  message: string
  /** The text shown with the code "1005". */
  msg?: string
  result: T
}

export interface PageResult<T = unknown> {
  records: T[]
  total: number
  current: number
  pages: number
}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

const EXPIRED = 'Token失效，请重新登录'
/** Stands for a refusal that comes without words. */
export const REFUSED = '操作失败！'

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Why a call brought no answer to work with. The user has been told already. */
export class FailedCall extends Error {
  override name = 'FailedCall'
  readonly code?: number | string

  constructor(
    /** The HTTP status, 0 when nothing came back. */
    readonly status: number,
    readonly body?: unknown,
  ) {
    const envelope: Partial<Envelope> = isRecord(body) ? body : {}
    super(envelope.message || `HTTP ${status}`)
    this.code = envelope.code
  }

  /** The server may have acted although its answer is lost: sending the same again could do it twice. */
  get mayHaveActed() {
    return this.status !== 401 && (!isRecord(this.body) || this.status === 502 || this.status === 504)
  }
}

/** No answer came, so that nobody here knows whether the call has been carried out. */
export const isUnanswered = (error: unknown) => error instanceof FailedCall && error.mayHaveActed

/** The server answered and said no. Whoever catches this shows its message. */
export class Refusal extends Error {
  override name = 'Refusal'
}

/** What a successful answer brought. */
export function need<T>(answer: Pick<Envelope<T>, 'success' | 'result'> & { message?: string }): T {
  if (!answer.success) throw new Refusal(answer.message || REFUSED)
  return answer.result
}

/** The server's words on a call that it has carried out. A refusal is thrown. */
export async function said(call: Promise<Envelope>): Promise<string> {
  const answer = await call
  need(answer)
  return answer.message ?? ''
}

/** For a read whose refusal counts as "nothing"; `tells` shows its message. A call without an answer still throws. */
export const unlessRefused = <T>(read: Promise<T>, { tells = false } = {}): Promise<T | undefined> =>
  read.catch(error => {
    if (!(error instanceof Refusal)) throw error
    if (tells) void toast(error.message, { kind: 'error' })
    return undefined
  })

/** List endpoints answer a page of rows or the rows themselves. */
export function rowsOf<T>(result: PageResult<T> | T[] | null | undefined): T[] {
  return (Array.isArray(result) ? result : result?.records) ?? []
}

/** The rows that a list's call brings. Throws on a refusal. */
export const readRows = async <Row>(asked: Promise<Envelope>) =>
  rowsOf(need(await asked) as PageResult<Row> | Row[] | null)

/** For rows that will be saved. Throws on a page that isn't all. */
export function allRowsOf<T>(result: PageResult<T> | T[] | null | undefined): T[] {
  const rows = rowsOf(result)
  if (result && !Array.isArray(result) && result.total > rows.length) throw new Refusal('明细没有读取完整')
  return rows
}

export const readAllRows = async <Row>(asked: Promise<Envelope>) =>
  allRowsOf(need(await asked) as PageResult<Row> | Row[] | null)

export const gatewayHeaders = () => ({
  'client-id': 'app_erp',
  Authorization: storage.get('ACCESS_TOKEN'),
})

let toldAt = -Infinity

/** Says it once for calls that fail together. */
function tellOffline() {
  if (performance.now() - toldAt < 1000) return
  toldAt = performance.now()
  void toast('网络异常，请稍后重试')
}

function tell(body: unknown) {
  if (isRecord(body)) void toast(String(body.message || '系统繁忙，请稍后再试'))
  else tellOffline()
}

function toQuery(data: object) {
  const sent = Object.entries(data).filter(([, value]) => value !== undefined && value !== null)
  return Object.fromEntries(
    sent.map(([name, value]) => [name, isRecord(value) ? JSON.stringify(value) : String(value)]),
  )
}

async function send(method: Method, path: string, data?: object, token = storage.get('ACCESS_TOKEN')) {
  const inBody = method === 'POST' || method === 'PUT'
  const answer = await http({
    method,
    url: `${BASE_URL}/${path.replace(/^\/+/, '')}`,
    headers: { ...gatewayHeaders(), Authorization: token },
    query: data && !inBody ? toQuery(data) : undefined,
    body: inBody ? data : undefined,
  }).catch(() => ({ status: 0, data: undefined }))
  return { ...answer, token }
}

/** A late refusal of an old token must not throw out somebody who has just signed in. */
function signInAgain(token: string) {
  if (storage.get('ACCESS_TOKEN') !== token) return false
  storage.remove('ACCESS_TOKEN')
  relaunch('/pages/login/login')
  return true
}

function fail({ status, data, token }: Awaited<ReturnType<typeof send>>, tellsWhyExpired: boolean): never {
  const envelope: Partial<Envelope> = isRecord(data) ? data : {}
  if (status === 401 || envelope.message === EXPIRED) {
    const acted = signInAgain(token)
    if (acted && tellsWhyExpired && String(envelope.code) === '1005') void toast(envelope.msg ?? '')
  } else tell(data)
  throw new FailedCall(status, data)
}

async function screened<T>(method: Method, path: string, data?: object, token?: string): Promise<Envelope<T>> {
  const answer = await send(method, path, data, token)
  if (answer.status !== 200) fail(answer, true)

  const body = answer.data as Envelope<T>
  const code = isRecord(body) ? String(body.code) : ''
  if (code === '401' || (code === '500' && body.message === EXPIRED)) signInAgain(answer.token)
  else if (['200', '0', '500'].includes(code))
    return body.success || body.message ? body : { ...body, message: REFUSED }
  else tell(body)
  throw new FailedCall(200, body)
}

async function unscreened<T>(method: Method, path: string, data?: object): Promise<T> {
  const answer = await send(method, path, data)
  if (answer.status !== 200) fail(answer, false)
  return answer.data as T
}

/** Every call to the gateway. What it rejects it has told the user; `success` false is the caller's to tell. */
export const request = {
  get: <T>(path: string, data?: object) => screened<T>('GET', path, data),
  post: <T>(path: string, data?: object) => screened<T>('POST', path, data),
  put: <T>(path: string, data?: object) => screened<T>('PUT', path, data),
  delete: <T>(path: string, data?: object) => screened<T>('DELETE', path, data),
}

/** Reads as somebody whose token isn't stored yet. */
export const getAs = <T>(token: string, path: string, data?: object) => screened<T>('GET', path, data, token)

/** For the few endpoints that answer a bare list: hands the body on as it came. */
export const rawRequest = {
  get: <T>(path: string, data?: object) => unscreened<T>('GET', path, data),
  post: <T>(path: string, data?: object) => unscreened<T>('POST', path, data),
  put: <T>(path: string, data?: object) => unscreened<T>('PUT', path, data),
  delete: <T>(path: string, data?: object) => unscreened<T>('DELETE', path, data),
}
