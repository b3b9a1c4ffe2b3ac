/**
 * `npm start`: the whole product on one address. `--port 8090` chooses it, `--phone` lets phones of the same network in.
 * See `dataOptions` for `--data` and `--fresh`.
 */
import { join } from 'node:path'
import { buildApp } from './build/buildApp.mjs'
import { publish } from './build/publish.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { freePort, installDependencies, isFree, readOptions, stop } from './prepare.mjs'
import { dataOptions, prepareData } from './prepareData.mjs'

const { port, phone, data, fresh } = readOptions({
  port: { type: 'string' },
  phone: { type: 'boolean' },
  ...dataOptions,
})

if (port && !(await isFree(Number(port)))) stop(`Port ${port} can't be used. Choose another one with --port.`)
await installDependencies()
await prepareData({ data, fresh })
const publishApp = async () => publish(await buildApp(createRunFolder()), join(data, 'app'))
const app = await publishApp().catch(({ message }) => stop(message))
const chosen = port ?? String(await freePort(8080))

// The back-end takes over this process, and reads its arguments as if it had been started by itself.
process.argv.splice(2, Infinity, '--port', chosen, '--app', app, '--data', data, ...(phone ? ['--phone'] : []))
await import('tsx')
await import('../server/main.ts')
