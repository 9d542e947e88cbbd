/*
 * Runs the HTTP server that stands in front of one or more worlds, each with its own data, tokens
 * and control. `serve` sorts a request by its path: previews, control calls under `/__`, and calls
 * under the gateway's base, which go on to `answer`. That one records the call, applies any
 * trouble ordered for it, checks the token and lets `carryOut` run the route. Whatever comes of it
 * leaves through `send`, unless the connection is destroyed instead.
 */
import { appendFileSync } from 'node:fs'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Answer, Bare, envelope, Refusal } from './answers'
import type { Call } from './area'
import { readBody } from './body'
import { isFromHere } from './isFromHere'
import { preview } from './preview'
import { route } from './route'
import { ways } from './ways'
import { World } from './world'

const gatewayBase = '/miniProgramGateway'
const previewBase = '/files/onlinePreview'

/** Fetched by plain address, without headers. */
const needNoToken =
  /^\/oauth2-server\/noauth\/|^\/api\/erpmng\/sys\/common\/static\/|^\/api\/erpmng\/act\/task\/traceImage$/

/**
 * In browsers the `*` for headers does not cover `Authorization`, so it has to be named.
 */
const allowAll = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': '*, Authorization, Content-Type, client-id, user-id',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE, OPTIONS',
  'Access-Control-Max-Age': '600',
}

/**
 * These three belong to the unnamed world, as does `reset`; others are reached through `world`.
 */
export interface Gateway extends Pick<World, 'db' | 'received' | 'control'> {
  port: number
  /** "http://localhost:8787" */
  origin: string
  reset: () => void
  /** A world with data of its own, reached under `${origin}/~name`. */
  world: (name: string) => World
  close: () => Promise<void>
}

export async function startGateway({ port = 0, host }: { port?: number; host?: string } = {}): Promise<Gateway> {
  const worlds = new Map<string, World>()
  // A world is made when its name is first used and then stays for the life of the gateway.
  const world = (name: string) => {
    if (!worlds.has(name)) worlds.set(name, new World())
    return worlds.get(name)!
  }
  const main = world('')

  const server = createServer((request, response) => {
    // On a connection used before, browsers quietly send a call again when it drops: no trouble would reach the app.
    response.shouldKeepAlive = false
    serve(request, response).catch(error => {
      console.error(error)
      send(response, new Answer({ success: false, code: 500, message: String(error), result: null }))
    })
  })

  async function serve(request: IncomingMessage, response: ServerResponse) {
    // A browser's preflight carries no token, so it is answered before anything else is looked at.
    if (request.method === 'OPTIONS') return response.writeHead(204, allowAll).end()
    const url = new URL(request.url!, `http://${request.headers.host ?? 'localhost'}`)
    // `/~other/miniProgramGateway/api/x` gives the name `other` and the path
    // `/miniProgramGateway/api/x`. Without a `~name` piece the name is empty, which is the main
    // world; so it is for a bare `/~other`, where no slash follows.
    const [, name = '', path] = /^(?:\/~([\w-]+))?(\/.*)$/.exec(url.pathname)!
    const query = Object.fromEntries(url.searchParams)
    if (path.startsWith(previewBase)) return send(response, preview(query))
    const body = await readBody(request)
    if (path.startsWith('/__')) {
      if (!isFromHere(request)) return send(response, new Answer({ success: false }, undefined, 403))
      return send(response, new Answer(order(world(name), path, query, body) ?? { success: true }))
    }
    if (!path.startsWith(`${gatewayBase}/`))
      return send(response, new Answer('这里是网关。', 'text/plain; charset=utf-8', 404))
    // Keeps the `/~name` piece, so that addresses built on it lead back to the same world.
    const base = url.href.slice(0, url.href.indexOf(gatewayBase)) + gatewayBase
    await answer(world(name), { request, response, path: path.slice(gatewayBase.length), query, body, base })
  }

  // A failure to listen, such as a port in use, rejects the start. With port 0 the system picks a
  // free one, hence the look at the bound address below.
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, host, resolve))
  const bound = (server.address() as AddressInfo).port

  return {
    port: bound,
    origin: `http://localhost:${bound}`,
    // Read at each use, so that a replaced `main.db` is seen. `received` and `control` are taken
    // once, so the world has to keep those same objects.
    get db() {
      return main.db
    },
    received: main.received,
    control: main.control,
    reset: () => main.reset(),
    world,
    close: () =>
      new Promise(resolve => {
        server.close(() => resolve())
        // `close` alone waits for open connections, and a call on hold could keep it waiting.
        server.closeAllConnections()
      }),
  }
}

interface Exchange {
  request: IncomingMessage
  response: ServerResponse
  path: string
  query: Record<string, string>
  body: unknown
  base: string
}

/** Those of outside bidding platforms are in no log. Whether they arrived shows in the bill's table. */
function withoutPasswords(body: unknown) {
  // Only filled fields at the top level are masked, and in a copy: the route still needs the real
  // body.
  const given = ['mm', 'casmm'].filter(name => (body as Record<string, unknown> | undefined)?.[name])
  return given.length ? { ...(body as object), ...Object.fromEntries(given.map(name => [name, '******'])) } : body
}

async function answer(world: World, { request, response, path, query, body, base }: Exchange) {
  const method = request.method!
  const token = String(request.headers.authorization ?? '').replace(/^Bearer /, '')
  const headers = request.headers as Record<string, string>
  // Recorded before troubles and the token check, so that cut and refused calls are found here
  // too.
  world.received.push({ method, path, query, body: withoutPasswords(body), headers })
  if (process.env.GATEWAY_LOG) appendFileSync(process.env.GATEWAY_LOG, `${method} ${path}\n`)

  const trouble = world.control.take(method, path)
  // Nothing has been carried out yet, unlike with `lose`, which drops the connection only after
  // the route has run.
  if (trouble?.do === 'cut') return request.socket.destroy()
  if (trouble?.do === 'hold') await trouble.until
  if (trouble?.do === 'refuse') {
    const { message = '服务器拒绝了请求！', code = 500, status = 200 } = trouble
    return send(
      response,
      new Answer(trouble.body ?? { success: false, code, message, result: null }, undefined, status),
    )
  }

  // Looked up after a hold has ended, so a token that expires meanwhile no longer counts.
  const username = world.tokens.get(token)
  if (!username && !needNoToken.test(path))
    return send(response, new Answer({ success: false, code: 401, message: 'Token失效，请重新登录', result: null }))

  // On paths that need no token there may be no user; an empty id stands in, so that `call.user`
  // is always an object.
  const user = world.db.table('/api/erpmng/sys/user').rows.find(one => one.username === username) ?? { id: '' }
  const call: Call = {
    method,
    path,
    rest: '',
    query,
    body,
    user,
    token,
    base,
    db: world.db,
    workflow: world.workflow,
    world,
  }
  const reply = await carryOut(call)
  if (trouble?.do === 'lose') return request.socket.destroy()
  send(response, reply)
}

/**
 * A `Refusal` thrown anywhere in the route becomes an ordinary answer with its code. Other errors
 * go on to the catch in `startGateway`, which logs them and answers 500.
 */
async function carryOut(call: Call): Promise<Answer> {
  try {
    const result = await route(call)
    if (result instanceof Answer) return result
    const { companions } = call.world
    return new Answer(
      result instanceof Bare ? companions.addTo(result.content) : envelope(companions.addTo(result ?? null)),
    )
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return new Answer({ success: false, code: error.code, message: error.message, result: null })
  }
}

/** The control's functions over HTTP, for tests that run in a browser. */
function order(world: World, path: string, query: Record<string, string>, body: unknown): unknown {
  if (path === '/__received')
    return world.received.filter(
      one => (!query.path || one.path.endsWith(query.path)) && (!query.method || one.method === query.method),
    )
  if (path === '/__ways') return ways(world)
  if (path === '/__reset') return world.reset()
  // Takes one call or a list, such as `[{ "call": "lose", "args": ["erpThing/add"] }]`, and runs
  // them in order. An unknown name stops the run, but the calls before it have taken effect.
  for (const { call, args = [] } of [body].flat() as { call: keyof World['control']; args?: unknown[] }[]) {
    const method = world.control[call] as ((...args: unknown[]) => void) | undefined
    if (typeof method !== 'function') return { success: false, message: `The control has no "${call}".` }
    method.apply(world.control, args)
  }
}

function send(response: ServerResponse, { body, type, status }: Answer) {
  // JSON must be fetched anew each time; files and other content may be kept for a minute.
  const isJson = type.startsWith('application/json')
  response.writeHead(status, { ...allowAll, 'Content-Type': type, 'Cache-Control': isJson ? 'no-store' : 'max-age=60' })
  response.end(isJson ? JSON.stringify(body) : body)
}
