/*
 * Starts the back-end from the command line: it claims the data folder, starts the server, makes
 * its address known and prints where everything is. A signal closes the server and then releases
 * the folder. Whatever fails on the way to a running server ends in one message and exit code 1.
 */
import { networkInterfaces } from 'node:os'
import { parseArgs } from 'node:util'
import { startBackend } from './backend'
import { demoLogins } from './features/accounts/demoPeople'
import { neighbourhoodZip } from './maps/places'
import { CannotStart, explained } from './storage/cannotStart'
import { claimDataFolder } from './storage/dataFolder'

const { port, phone, data, app, page } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    /** Lets phones of the same network in. */
    phone: { type: 'boolean', default: false },
    /** Folder of the database and the uploads. */
    data: { type: 'string', default: '.local' },
    /** Folder of the exported browser app. */
    app: { type: 'string', default: 'dist' },
    /** Where the browser finds the app, when the bundler serves it. */
    page: { type: 'string' },
  },
}).values

/** What other devices of the same network call this machine. */
const neighbours = () =>
  Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => `http://${address}:${port}`)

/**
 * Two spaces and a label of 22 make 24, the indent of any further lines.
 */
const show = (label: string, ...lines: string[]) =>
  console.log(`  ${label.padEnd(22)}${lines.join(`\n${' '.repeat(24)}`)}`)

try {
  // Claimed before the backend starts, so that a second start on the same folder fails before it
  // opens the database.
  const folder = claimDataFolder(data)
  const backend = await startBackend({
    port: Number(port),
    host: phone ? '0.0.0.0' : '127.0.0.1',
    database: folder.database,
    uploads: folder.uploads,
    app: page ? undefined : app,
    developing: page !== undefined,
  })
  // The port that was really taken: with "--port 0" the option says only 0.
  const address = `http://localhost:${backend.port}`
  // Possible only now that the port is known. A second start on this folder names this address.
  folder.announce(page ?? address)
  console.log()
  show('Vicinora is at', page ?? address)
  if (page) show('Shared components', `${page}/components`)
  else show('On a phone', ...(phone ? neighbours() : ['npm start -- --phone']))
  show('Mails, codes, pushes', `${address}/console`)
  show('Zip code to enter', neighbourhoodZip)
  show('Log in as', ...demoLogins.map(({ identity, password }) => `${identity}  ${password}`))
  console.log('\n  Ctrl+C ends it.\n')
  // Kept so that a second signal joins the ending under way instead of closing twice. The folder
  // is released only after the backend has closed.
  let ending: Promise<void> | undefined
  for (const signal of ['SIGINT', 'SIGTERM'])
    process.on(signal, () => (ending ??= backend.close().then(folder.release)))
} catch (error) {
  const taken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE'
  if (taken) console.error(`Port ${port} is in use. Choose another one with --port.`)
  else {
    const reason = explained(error, data)
    // A CannotStart is told by its message alone; anything else is printed whole, with its stack.
    console.error(reason instanceof CannotStart ? reason.message : reason)
  }
  process.exitCode = 1
}
