// The stand-in gateway on its own. Node 20 runs no TypeScript, so Vite loads it.
import { vite } from './lib/load.mjs'
import { stop } from './lib/machine.mjs'

/**
 * Made a number so that the advice below can add to it: 8787 suggests 8788, where a text would
 * give 87871.
 */
const port = Number(process.env.GATEWAY_PORT ?? 8787)
const { startGateway } = await vite.ssrLoadModule('/gateway/server.ts')
const { samplePassword, samplePeople } = await vite.ssrLoadModule('/gateway/people.ts')
/**
 * Only a taken port gets advice; any other error is thrown on and ends the script.
 */
const { origin } = await startGateway({ port }).catch(error => {
  if (error.code !== 'EADDRINUSE') throw error
  return stop(
    `Port ${port} is taken. End what uses it, or choose another port: GATEWAY_PORT=${port + 1} npm run gateway`,
  )
})

console.log(`
  The gateway    ${origin}/miniProgramGateway

  Sign in as     ${samplePeople.map(([username, name, what]) => `${username.padEnd(14)} ${name}，${what}`).join('\n                 ')}
  with password  ${samplePassword}
`)
