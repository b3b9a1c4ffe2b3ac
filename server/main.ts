import { existsSync } from 'node:fs'
import { networkInterfaces } from 'node:os'
import { parseArgs } from 'node:util'
import { startBackend } from './backend'
import { demoLogins } from './seed/people'

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    host: { type: 'string', default: '127.0.0.1' },
    data: { type: 'string', default: '.local' },
    app: { type: 'string', default: 'dist' },
    /** Where the browser finds the app, when the bundler serves it. */
    page: { type: 'string' },
  },
})

const logins = demoLogins.map(({ identity, password }) => `${identity}  ${password}`)

/** What other devices of the same network call this machine. */
const neighbours = () =>
  Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => `http://${address}:${values.port}`)

try {
  const backend = await startBackend({
    port: Number(values.port),
    host: values.host,
    database: `${values.data}/neighbourhood.db`,
    uploads: `${values.data}/uploads`,
    app: existsSync(values.app) ? values.app : undefined,
  })
  const address = `http://localhost:${backend.port}`
  const phones = values.host === '127.0.0.1' ? 'npm start -- --phone' : neighbours().join(' or ')
  console.log(`
  Vicinora is at        ${values.page ?? address}
  On a phone            ${phones}
  Mails, codes, pushes  ${address}/console
  Sign in as            ${logins.join('\n                        ')}

${values.page ? `  Shared components     ${values.page}/components\n` : ''}
  Ctrl+C ends it.
`)
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void backend.close().then(() => process.exit(0)))
  }
} catch (error) {
  const taken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE'
  console.error(taken ? `Port ${values.port} is in use. Choose another one with --port.` : error)
  process.exitCode = 1
}
