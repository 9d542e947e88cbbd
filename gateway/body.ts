/*
 * Collects a request's body in memory and turns it into a value according to its content type. Any
 * type without the word form is parsed as JSON, and text that isn't JSON makes the promise reject.
 */
import type { IncomingMessage } from 'node:http'

export interface UploadedFile {
  name: string
  type: string
  data: Uint8Array
}

/** JSON as it is; a form as its fields, files among them; nothing as undefined. */
export async function readBody(request: IncomingMessage): Promise<unknown> {
  const pieces: Buffer[] = []
  for await (const piece of request) pieces.push(piece as Buffer)
  const raw = Buffer.concat(pieces)
  if (!raw.length) return undefined
  const type = request.headers['content-type'] ?? ''
  if (!type.includes('form')) return JSON.parse(raw.toString('utf8'))
  // Response does the parsing. It needs the original header, because a multipart type carries the
  // boundary between the parts.
  const form = await new Response(raw, { headers: { 'Content-Type': type } }).formData()
  const fields = await Promise.all(
    [...form].map(async ([name, value]) => [name, typeof value === 'string' ? value : await asFile(value)] as const),
  )
  // If a field name occurs twice, the last value stays.
  return Object.fromEntries(fields)
}

async function asFile(file: File): Promise<UploadedFile> {
  return { name: file.name, type: file.type, data: new Uint8Array(await file.arrayBuffer()) }
}
