/** An answer that is more than a plain `result`. */
export class Answer {
  constructor(
    readonly body: unknown,
    readonly type = 'application/json; charset=utf-8',
    readonly status = 200,
  ) {}
}

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 500,
  ) {
    super(message)
  }
}

export const envelope = (result: unknown, message = '操作成功！') => ({
  success: true,
  code: 200,
  message,
  result,
  timestamp: Date.now(),
})

/** Succeeds with a message of its own. */
export const say = (message: string, result: unknown = null) => new Answer(envelope(result, message))
/** A list or record without envelope, as a few endpoints answer. */
export class Bare {
  constructor(readonly content: unknown) {}
}
export const bare = (content: unknown) => new Bare(content)
export const file = (body: string | Uint8Array, type: string) => new Answer(body, type)

/** Ends a handler: the server understood, and says no. */
export function refuse(message: string, code?: number): never {
  throw new Refusal(message, code)
}
