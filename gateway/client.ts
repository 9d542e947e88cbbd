/*
 * Signs one person in and gives back the token with a helper for each HTTP verb. Every request,
 * the login included, goes through the one inner function.
 */
import { samplePassword } from './people'

type Data = Record<string, unknown>

/** Talks to the gateway as a signed-in person, for tests that play a colleague's part. */
export async function signIn(origin: string, username: string) {
  const call = async (method: string, path: string, { query = {}, body }: { query?: Data; body?: unknown } = {}) => {
    const search = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)]))
    const response = await fetch(`${origin}/miniProgramGateway${path}?${search}`, {
      method,
      headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${token}`, 'client-id': 'app_erp' },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    // The HTTP status is not looked at: a refusal with a JSON body resolves like any other answer.
    return response.json()
  }
  // `call` reads this when it runs, so the assignment after the login reaches all later requests.
  let token = ''
  const answer = await call('POST', '/oauth2-server/noauth/appLogin', { body: { username, password: samplePassword } })
  token = answer.result.accessToken
  return {
    token,
    get: (path: string, query?: Data) => call('GET', path, { query }),
    post: (path: string, body?: unknown) => call('POST', path, { body }),
    put: (path: string, body?: unknown) => call('PUT', path, { body }),
    delete: (path: string, query?: Data) => call('DELETE', path, { query }),
  }
}
