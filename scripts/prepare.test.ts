import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { cpSync, existsSync, mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { afterEach, beforeEach, expect, test } from 'vitest'

/** Finishes its work whatever it is told, and fails beside another one. */
const npm = `#!${process.execPath}
const fs = require('node:fs')
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => {})
const isRunning = (pid) => { try { return process.kill(pid, 0) } catch { return false } }
if (fs.existsSync('npm') && isRunning(Number(fs.readFileSync('npm', 'utf8')))) process.exit(1)
fs.writeFileSync('npm', String(process.pid))
setTimeout(() => {
  fs.mkdirSync('node_modules/tool', { recursive: true })
  fs.copyFileSync('package-lock.json', 'node_modules/.package-lock.json')
}, process.env.TAKES)`

let folder: string
const tool = () => join(folder, 'node_modules/tool')

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'vicinora prepare-'))
  cpSync(import.meta.dirname, join(folder, 'scripts'), { recursive: true })
  writeFileSync(join(folder, 'package-lock.json'), '{ "packages": { "node_modules/tool": { "version": "1.0.0" } } }')
  mkdirSync(join(folder, 'bin'))
  writeFileSync(join(folder, 'bin/npm'), npm, { mode: 0o755 })
})
afterEach(() => rmSync(folder, { recursive: true }))

/** Sees to the packages in a process of its own; npm takes that many milliseconds, if it is asked. */
function start(takes = 0) {
  const code = `import { installDependencies } from './scripts/prepare.mjs'; await installDependencies()`
  const env = { ...process.env, PATH: `${join(folder, 'bin')}:${process.env.PATH}`, TAKES: String(takes) }
  return spawn(process.execPath, ['--input-type=module', '-e', code], { cwd: folder, env })
}

test.each([
  ['SIGINT', 20_000],
  ['SIGKILL', 3000], // the next start waits for that long
] as const)('an installation that %s ends is in nobody’s way', async (signal, takes) => {
  const first = start(takes)
  while (!existsSync(join(folder, 'npm'))) await sleep(20)
  first.kill(signal)
  await once(first, 'exit')
  expect(await once(start(), 'exit')).toEqual([0, null])
  expect(existsSync(tool())).toBe(true)
})

test('packages that are gone are installed again, whatever npm has noted', async () => {
  await once(start(), 'exit')
  rmSync(tool(), { recursive: true })
  await once(start(), 'exit')
  expect(existsSync(tool())).toBe(true)
})

test('nobody waits for an installation from before the machine started', async () => {
  const lock = join(folder, '.local/installing')
  mkdirSync(join(folder, '.local'))
  writeFileSync(lock, String(process.pid))
  utimesSync(lock, 0, 0)
  expect(await once(start(), 'exit')).toEqual([0, null])
})
