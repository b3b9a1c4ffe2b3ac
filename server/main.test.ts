/*
 * Runs the server as a process of its own and judges it by what it prints, its exit code and
 * whether it still answers. This covers what happens between two processes that want the same data
 * folder.
 */
import { spawn, type ChildProcess } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'

const ended = (child: ChildProcess) => child.exitCode !== null || child.signalCode !== null || once(child, 'close')

/** Starts the back-end as a process, and gives what it has said once it is ready or has ended. */
async function start(data: string) {
  // Port 0 lets the system pick a free one, so two starts can only clash over the folder.
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', '--port', '0', '--data', data])
  onTestFinished(async () => {
    child.kill('SIGKILL')
    await ended(child)
    rmSync(data, { recursive: true, force: true })
  })
  let said = ''
  await new Promise((resolve) => {
    child.once('close', resolve)
    for (const stream of [child.stdout, child.stderr]) {
      // The text is gathered before it is searched, as a chunk may end anywhere. "Ctrl+C" stands
      // in the last line of a successful start.
      stream.on('data', (text) => (said += text).includes('Ctrl+C') && resolve(undefined))
    }
  })
  return { child, said, address: /http:\/\/localhost:\d+/.exec(said)?.[0] }
}

test('a second start names the first and leaves it alone; a killed one is in nobody’s way', async () => {
  const data = mkdtempSync(join(tmpdir(), 'vicinora-data-'))
  const first = await start(data)
  const second = await start(data)
  expect(second.said).toContain(`already running at ${first.address}`)
  expect(second.child.exitCode).toBe(1)
  expect((await fetch(`${first.address}/ip`)).ok).toBe(true)

  // SIGKILL can't be handled, so the folder is never released and the next start finds the claim
  // left behind.
  first.child.kill('SIGKILL')
  expect((await start(data)).said).toContain('Vicinora is at')
}, 180_000)

test('a folder that can’t be written to is named in plain words', async () => {
  // A file stands where the folder should be.
  const noFolder = join(tmpdir(), `vicinora-data-${process.pid}`)
  writeFileSync(noFolder, '')
  const { said } = await start(noFolder)
  expect(said).toMatch(/^Nothing can be written to the folder .*\n.*--data FOLDER\n$/)
}, 60_000)
