/** `npm start`: the whole product on one address. `--port 8090` chooses it, `--phone` lets phones of the same network in. */
import { parseArgs } from 'node:util'
import { choosePort, exportApp, installDependencies, run, stop } from './prepare.mjs'

const { values } = parseArgs({ options: { port: { type: 'string' }, phone: { type: 'boolean', default: false } } })

const port = await choosePort(values.port, 8080)
await installDependencies()
await exportApp().catch((error) => stop(`${error.message}\nThe app could not be built.`))

// Ctrl+C reaches the back-end too, which ends by itself.
process.on('SIGINT', () => {})
const host = values.phone ? '0.0.0.0' : '127.0.0.1'
process.exitCode = await run('node', ['--import', 'tsx', 'server/main.ts', '--port', String(port), '--host', host])
