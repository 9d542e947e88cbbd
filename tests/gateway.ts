import type { TestProject } from 'vitest/node'
import { startGateway } from '../gateway/server'

declare module 'vitest' {
  interface ProvidedContext {
    gateway: string
  }
}

/** One stand-in gateway for the whole run; each test file works in a world of its own there. */
export default async function (project: TestProject) {
  const gateway = await startGateway()
  project.provide('gateway', gateway.origin)
  return () => gateway.close()
}
