import { onPhone } from '../device/native'
import { readJson, unmarked } from './json'

export interface HttpCall {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE'
  url: string
  headers?: Record<string, string>
  query?: Record<string, string>
  /** Travels as JSON. */
  body?: unknown
  /** Milliseconds until the call counts as unanswered. */
  timeout?: number
}

export interface HttpAnswer {
  status: number
  data: unknown
}

/** Nothing came back: no connection, or no answer in time. The server may have acted all the same. */
export class NoAnswer extends Error {
  override name = 'NoAnswer'
}

/** The server answered a transfer with another status than 200. */
export class BadStatus extends Error {
  override name = 'BadStatus'

  constructor(
    readonly status: number,
    readonly text = '',
  ) {
    super(`HTTP ${status}`)
  }
}

export const NETWORK_TIMEOUT = 60_000

function read(text: string): unknown {
  try {
    return readJson(text)
  } catch {
    return text
  }
}

interface Sent {
  method: string
  url: string
  headers: Record<string, string>
  body?: string
  timeout: number
}

/** The query stands in the address: given apart from it, the phone's shell would decode the path. */
function withQuery(url: string, query: Record<string, string> = {}) {
  const pairs = new URLSearchParams(query).toString()
  return pairs ? `${url}${url.includes('?') ? '&' : '?'}${pairs}` : url
}

async function sendFromBrowser({ url, timeout, ...options }: Sent): Promise<HttpAnswer> {
  const late = new AbortController()
  const timer = setTimeout(() => late.abort(), timeout)
  try {
    const response = await fetch(url, { ...options, signal: late.signal })
    return { status: response.status, data: read(await response.text()) }
  } finally {
    clearTimeout(timer)
  }
}

/** Not the web view's own `fetch`: the gateway would have to allow its origin. */
async function sendFromPhone({ body, timeout, ...options }: Sent): Promise<HttpAnswer> {
  const { CapacitorHttp } = await import('@capacitor/core')
  const answer = await CapacitorHttp.request({ ...options, data: body, connectTimeout: timeout, readTimeout: timeout })
  const data = answer.data as unknown
  return { status: answer.status, data: typeof data === 'string' ? read(data) : unmarked(data) }
}

/** Answers whatever the server said, also a refusal; rejects with `NoAnswer` when nothing came back. */
export async function http({
  method,
  url,
  headers,
  query,
  body,
  timeout = NETWORK_TIMEOUT,
}: HttpCall): Promise<HttpAnswer> {
  const sent: Sent = { method, url: withQuery(url, query), headers: { ...headers }, timeout }
  if (body !== undefined) {
    sent.body = JSON.stringify(body)
    sent.headers['Content-Type'] = 'application/json'
  }
  try {
    return await (onPhone ? sendFromPhone(sent) : sendFromBrowser(sent))
  } catch (error) {
    throw new NoAnswer(String(error))
  }
}
