/** What must be there before anything runs. Nothing but Node itself may be needed here. */
import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:net'
import { dirname, join } from 'node:path'

export function stop(reason) {
  console.error(`\n${reason}`)
  process.exit(1)
}

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  stop(`Vicinora needs Node.js 20.19 or newer, and this is ${process.versions.node}.`)
}
process.chdir(dirname(import.meta.dirname))
process.env.EXPO_NO_TELEMETRY = '1'

/** Runs a program in this terminal until it ends; gives its exit code. */
export function run(command, args, options = {}) {
  const child = spawn(command, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options })
  return new Promise((resolve, reject) => {
    child.once('error', reject)
    child.once('exit', (code) => resolve(code ?? 1))
  })
}

/** Runs a program and keeps what it prints to itself; gives its exit code and that text. */
export async function runQuietly(command, args, env = {}) {
  let output = ''
  const child = spawn(command, args, {
    stdio: ['ignore', 'pipe', 'pipe'],
    shell: process.platform === 'win32',
    env: { ...process.env, NO_COLOR: '1', FORCE_COLOR: undefined, ...env },
  })
  for (const stream of [child.stdout, child.stderr]) stream.setEncoding('utf8').on('data', (text) => (output += text))
  return new Promise((resolve, reject) => {
    child.once('error', reject)
    child.once('close', (code) => resolve({ code: code ?? 1, output }))
  })
}

/** npm notes what it installed in a lock file of its own; packages for other systems are missing there. */
function isInstalled() {
  const noted = 'node_modules/.package-lock.json'
  if (!existsSync(noted)) return false
  const [wanted, found] = ['package-lock.json', noted].map((file) => JSON.parse(readFileSync(file, 'utf8')).packages)
  return Object.entries(wanted).every(
    ([path, { version, optional }]) => !path || found[path]?.version === version || (optional && !found[path]),
  )
}

export async function installDependencies() {
  if (isInstalled()) return
  console.log('Installing the packages…')
  const options = ['--include=dev', '--no-save', '--no-audit', '--no-fund', '--prefer-offline', '--loglevel=error']
  const { code, output } = await runQuietly('npm', ['install', ...options])
  if (!code) return
  const offline = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ETIMEDOUT|ENETUNREACH/.test(output)
  stop(`${output}\nThe packages could not be installed${offline ? ': the package registry cannot be reached' : ''}.`)
}

/** Stands for everything that the exported app is made of. */
function sourcesHash() {
  const settings = readdirSync('.').filter((name) => /^(index|app\.config|metro\.config|package-lock|\.env)/.test(name))
  const sources = ['src', 'public'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
      .map(({ parentPath, name }) => join(parentPath, name)),
  )
  const hash = createHash('sha256')
  for (const file of [...settings, 'scripts/spreadSharedModules.mjs', ...sources].sort()) {
    hash.update(file).update(readFileSync(file))
  }
  const environment = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  return hash.update(JSON.stringify(environment.sort())).digest('hex')
}

/** Exports the app for some platforms, into a folder that is replaced only when all went well. */
export async function exportBundles(platforms, folder) {
  const fresh = `.local/export-${process.pid}-${platforms.join('-')}`
  mkdirSync('.local', { recursive: true })
  const args = ['expo', 'export', ...platforms.flatMap((name) => ['-p', name]), '--output-dir', fresh]
  const { code, output } = await runQuietly('npx', args, { CI: '1', EXPO_OFFLINE: '1' })
  if (code) {
    rmSync(fresh, { recursive: true, force: true })
    throw new Error(output)
  }
  rmSync(folder, { recursive: true, force: true })
  renameSync(fresh, folder)
}

/** The browser app in `dist`, made anew when its sources have changed. */
export async function exportApp() {
  const stamp = 'dist/.sources'
  const hash = sourcesHash()
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === hash) return
  console.log('Building the app for the browser…')
  await exportBundles(['web'], 'dist')
  writeFileSync(stamp, hash)
}

export const isFree = (port) =>
  new Promise((resolve) => {
    const probe = createServer()
    probe.once('error', () => resolve(false))
    probe.listen(port, () => probe.close(() => resolve(true)))
  })

/** The first free port from a number on. */
export async function freePort(first) {
  for (let port = first; port < first + 100; port++) if (await isFree(port)) return port
  return stop(`No port from ${first} to ${first + 99} is free.`)
}
