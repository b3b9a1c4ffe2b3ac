/**
 * `npm run dev`: the app and its back-end, both of which reload what changes. With `--phone`, development builds on a
 * phone of the same network reach them too. See `dataOptions` for `--data` and `--fresh`.
 */
import { spawn } from 'node:child_process'
import { networkInterfaces } from 'node:os'
import { setTimeout as sleep } from 'node:timers/promises'
import { isRunning } from './build/runFolder.mjs'
import { freePort, installDependencies, readOptions, stop } from './prepare.mjs'
import { dataOptions, prepareData } from './prepareData.mjs'

const { phone, data, fresh } = readOptions({ phone: { type: 'boolean' }, ...dataOptions })

await installDependencies()
await prepareData({ data, fresh })
const port = await freePort(8080)
const pagePort = await freePort(Math.max(8081, port + 1))
const page = `http://localhost:${pagePort}`
const outside = Object.values(networkInterfaces())
  .flat()
  .find(({ family, internal }) => family === 'IPv4' && !internal)
const machine = (phone && outside?.address) || 'localhost'
// The back-end needs it too: the page lies elsewhere, so the addresses of pictures must be whole ones.
const server = { EXPO_PUBLIC_SERVER: `http://${machine}:${port}` }

const children = []
function start(args, env) {
  const child = spawn(process.execPath, args, { stdio: 'inherit', env: { ...process.env, ...server, ...env } })
  children.push(child)
  return child
}
const end = () => children.forEach((child) => child.kill())
process.on('SIGTERM', end)
process.on('SIGINT', () => {}) // Ctrl+C reaches them without us

const reach = phone ? '--lan' : '--localhost'
const bundler = start(['node_modules/expo/bin/cli', 'start', '--port', String(pagePort), reach], {
  EXPO_OFFLINE: '1',
  EXPO_PUBLIC_SAMPLES: '1',
})
bundler.once('exit', end)

/** What an address answers. Nothing while nobody is there. */
const read = (address) =>
  fetch(address)
    .then((answer) => answer.text())
    .catch(() => '')

/** Asks for the page until the bundler answers, and then for the app in it, so that it opens at once. */
async function warmUp() {
  while (isRunning(bundler.pid)) {
    const script = /<script src="([^"]+)"/.exec(await read(page))?.[1]
    if (script && (await read(new URL(script.replaceAll('&amp;', '&'), page)))) return
    await sleep(300)
  }
  stop('The bundler ended.')
}
await warmUp()

start([
  ...['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', '--include=server/**/*.ts', 'server/main.ts'],
  ...['--port', String(port), '--page', page, '--data', data, ...(phone ? ['--phone'] : [])],
])
