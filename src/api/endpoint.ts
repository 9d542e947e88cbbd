import { need, rawRequest, request, rowsOf, type Envelope } from './request'

// An endpoint by its path. What it answers is typed here once (`get<Loan>('…')`) or where it is called.
// The marks let the build drop every endpoint that no page calls.

/* #__NO_SIDE_EFFECTS__ */
export const get =
  <Answer = unknown>(path: string) =>
  <T = Answer>(data?: object) =>
    request.get<T>(path, data)

/** For a record that may come wrapped like a page, as the `records` of the result. */
/* #__NO_SIDE_EFFECTS__ */
export const getRecord =
  (path: string) =>
  async <T = unknown>(data?: object): Promise<Envelope<T>> => {
    const answer = await request.get<(T & { records?: T }) | null>(path, data)
    return { ...answer, result: (answer.result?.records ?? answer.result) as T }
  }

/* #__NO_SIDE_EFFECTS__ */
export const post =
  <Answer = unknown>(path: string) =>
  <T = Answer>(data?: object) =>
    request.post<T>(path, data)

/* #__NO_SIDE_EFFECTS__ */
export const put =
  <Answer = unknown>(path: string) =>
  <T = Answer>(data?: object) =>
    request.put<T>(path, data)

/* #__NO_SIDE_EFFECTS__ */
export const remove =
  <Answer = unknown>(path: string) =>
  <T = Answer>(data?: object) =>
    request.delete<T>(path, data)

/** For the endpoints that answer a bare list instead of an envelope. A refusal still comes in one, and is thrown. */
/* #__NO_SIDE_EFFECTS__ */
export const getList =
  <Row = unknown>(path: string) =>
  async <T = Row>(data?: object): Promise<T[]> => {
    const answer = await rawRequest.get<T[] | Envelope<T[] | null> | null>(path, data)
    return Array.isArray(answer) ? answer : rowsOf(answer ? need(answer) : null)
  }

/** The calls that nearly every bill has, under one path. */
export interface BillApi {
  add: (bill: object) => Promise<Envelope>
  edit: (bill: object) => Promise<Envelope>
  info: (query: { id: string }) => Promise<Envelope>
}

/** A bill's API module: those calls, and its further ones. */
/* #__NO_SIDE_EFFECTS__ */
export const billApi = <Own extends object>(path: string, own = {} as Own) => ({
  add: post<string>(`${path}/add`),
  edit: put(`${path}/edit`),
  info: get(`${path}/queryById`),
  ...own,
})
