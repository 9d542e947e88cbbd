import type { TestProject } from 'vitest/node'
import { startGateway } from '../gateway/server'

declare module 'vitest' {
  interface ProvidedContext {
    gateway: string
    /** A pattern for the paths of the pages that `everyPage/` opens. */
    pages: string
    /** How long a test waits for anything, in milliseconds. */
    aWait: number
  }
}

/** One stand-in gateway for the whole run; each test file works in a world of its own there. */
export default async function (project: TestProject) {
  const gateway = await startGateway()
  project.provide('gateway', gateway.origin)
  project.provide('pages', process.env.PAGES ?? '')
  return () => gateway.close()
}
