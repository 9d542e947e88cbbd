import type { Reporter, TestModule } from 'vitest/node'

/** Names at the end what has passed only when it was repeated. */
export default class Repeated implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]) {
    const repeated = modules.flatMap(module => [...module.children.allTests()].filter(test => test.diagnostic()?.flaky))
    if (!repeated.length) return
    console.log('Passed only when repeated. Each is a fault to mend:')
    for (const { module, fullName } of repeated) console.log(`  ${module.relativeModuleId} > ${fullName}`)
  }
}
