/** What must be there before anything runs. Nothing but Node itself may be needed here. */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { appendFileSync, existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { createServer } from 'node:net'
import { uptime } from 'node:os'
import { dirname } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { parseArgs } from 'node:util'
import { isRunning } from './build/runFolder.mjs'
import { during } from './progress.mjs'

export function stop(reason) {
  console.error(`\n${reason}`)
  process.exit(1)
}

/** The options that a script was started with. Stops in plain words at one that it doesn't have. */
export function readOptions(options) {
  try {
    return parseArgs({ options }).values
  } catch ({ message }) {
    const names = Object.keys(options).map((name) => `--${name}`)
    return stop(`${message}\nThe options are ${names.join(', ')}. README.md says what they do.`)
  }
}

// Between those versions, some can't `require` the modules that the app's settings are made of.
if (!process.features.require_module) {
  stop(`Vicinora needs Node.js 20.19, 22.13 or newer, and this is ${process.versions.node}.`)
}
process.chdir(dirname(import.meta.dirname))
process.env.EXPO_NO_TELEMETRY = '1'

/**
 * Starts a package's program by its script, which needs no shell on any system. Through `npx` it would on Windows, and that
 * shell takes a "|" or a blank in the arguments for its own.
 */
const start = (script, args, options) => spawn(process.execPath, [`node_modules/${script}`, ...args], options)

/** Runs a package's program in this terminal until it ends; gives its exit code. */
export function run(script, args, options = {}) {
  const child = start(script, args, { stdio: 'inherit', ...options })
  return new Promise((resolve, reject) => {
    child.once('error', reject)
    child.once('exit', (code) => resolve(code ?? 1))
  })
}

const quiet = (env) => ({
  stdio: ['ignore', 'pipe', 'pipe'],
  env: { ...process.env, NO_COLOR: '1', FORCE_COLOR: undefined, ...env },
})

/** Waits for the end of a program; gives its exit code and what it has printed. `hear` gets each piece of it. */
async function outputOf(child, hear) {
  let output = ''
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      output += text
      hear?.(text)
    })
  }
  return new Promise((resolve, reject) => {
    child.once('error', reject)
    child.once('close', (code) => resolve({ code: code ?? 1, output }))
  })
}

/** Runs a package's program and keeps what it prints to itself. */
export const runQuietly = (script, args, env, hear) => outputOf(start(script, args, quiet(env)), hear)

/** The same for a fixed command, as the system's shell reads it. */
export const runCommand = (command, env) => outputOf(spawn(command, { ...quiet(env), shell: true }))

/**
 * npm notes what it installed in a lock file of its own. Packages for other systems are missing there, or at least in the
 * folder; any other that is gone was taken away by an interrupted npm.
 */
function isInstalled() {
  const files = ['package-lock.json', 'node_modules/.package-lock.json']
  try {
    const [wanted, found] = files.map((file) => JSON.parse(readFileSync(file, 'utf8')).packages)
    return Object.entries(wanted).every(([path, { version, optional }]) =>
      found[path] ? found[path].version === version && (optional || existsSync(path)) : !path || optional,
    )
  } catch {
    return false // There is none yet, or half of one.
  }
}

/** Names who installs packages: this process, and then npm too, which goes on if this one is killed. */
const lockFile = '.local/installing'

/** Waits until no other process of this checkout holds the lock, and takes it. Gives the function that frees it. */
async function lock() {
  mkdirSync(dirname(lockFile), { recursive: true })
  const free = () => rmSync(lockFile, { force: true })
  for (let tries = 1; ; tries++) {
    try {
      writeFileSync(lockFile, String(process.pid), { flag: 'wx' })
      return free
    } catch (error) {
      if (error.code !== 'EEXIST') {
        free() // a full disk leaves it empty, and nobody would ever take it again
        throw error
      }
      const holders = (await readFile(lockFile, 'utf8').catch(() => '')).split(' ').map(Number)
      // After a power cut, it may be empty, or name what runs now.
      const isLeft = statSync(lockFile, { throwIfNoEntry: false })?.mtimeMs < Date.now() - uptime() * 1000
      // Whatever starts in a container gets the same id each time, also after one that was killed.
      if (isLeft || holders.includes(process.pid) || !holders.some(isRunning)) free()
      else await sleep(200)
      if (tries === 5) console.log('Waiting for another installation…')
    }
  }
}

/** Two installations at once would take each other's files away. */
export async function installDependencies() {
  const free = await lock().catch(({ message }) => stop(`Nothing can be written to the folder .local: ${message}`))
  const problem = isInstalled() ? undefined : await install()
  free()
  if (problem) stop(problem)
}

/**
 * Begins with an empty folder: npm takes half a package, which a killed installation leaves, for a whole one. Gives the reason
 * if it fails.
 */
async function install() {
  // In the shell's place, so that it is npm that gets killed. Windows has no such word.
  const npm = process.platform === 'win32' ? 'npm' : 'exec npm'
  const command = `${npm} ci --include=dev --no-audit --no-fund --prefer-offline`
  const child = spawn(command, { ...quiet(), shell: true })
  appendFileSync(lockFile, ` ${child.pid}`)
  // Left to itself, an interrupted npm finishes its work before it takes all of it back: that lasts for minutes.
  const kill = () => child.kill('SIGKILL')
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP']
  for (const signal of signals) process.on(signal, kill)
  const { code, output } = await during('Installing the packages', () => outputOf(child))
  for (const signal of signals) process.off(signal, kill)
  if (!code) return undefined
  const offline = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ETIMEDOUT|ENETUNREACH/.test(output)
  return `${output}\nThe packages could not be installed${offline ? ': the package registry cannot be reached' : ''}.`
}

async function canListen(port, host) {
  const probe = createServer()
  try {
    await once(probe.listen(port, host), 'listening')
    await once(probe.close(), 'close')
    return true
  } catch {
    return false
  }
}

/** On some systems, all addresses together count as free although this machine's own is taken. */
export const isFree = async (port) => (await canListen(port)) && (await canListen(port, '127.0.0.1'))

/** The first free port from a number on. */
export async function freePort(first) {
  for (let port = first; port < first + 100; port++) if (await isFree(port)) return port
  return stop(`No port from ${first} to ${first + 99} is free.`)
}
