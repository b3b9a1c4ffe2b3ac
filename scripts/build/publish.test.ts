/*
 * Runs publish on real folders below a temporary one, which is made anew for each test and removed
 * after it. Releases are told apart by the file times that the tests set, and a published app by
 * the title in its page.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { publish } from './publish.mjs'

const title = '<title>Vicinora</title>'
let folder: string
beforeEach(() => void (folder = mkdtempSync(join(tmpdir(), 'publish-'))))
afterEach(() => rmSync(folder, { recursive: true }))

test('whoever has the app open finds its scripts, if it was current within the last month', () => {
  const published = join(folder, 'published')
  for (const days of [70, 40, 10, 0]) {
    const [app, time] = [join(folder, `${days}`), new Date(Date.now() - days * 86_400_000)]
    mkdirSync(app)
    for (const name of ['index.html', `${days}.js`]) {
      // Without the title, the next publish would take the folder for somebody else's.
      writeFileSync(join(app, name), `${title} ${days}`)
      utimesSync(join(app, name), time, time)
    }
    publish(app, published)
  }
  // When the release of 10 days is published, the newest one older than 30 days is that of 40. So
  // 40.js stays and 70.js goes.
  expect(readdirSync(published).sort()).toEqual(['0.js', '10.js', '40.js', 'index.html'])
  expect(readFileSync(join(published, 'index.html'), 'utf8')).toBe(`${title} 0`)
})

test('a folder that somebody else uses stays as it is, and the app gets one beside it, each time', () => {
  const [app, theirs] = [join(folder, 'built'), join(folder, 'projects/app')]
  const pages = { [app]: title, [theirs]: 'My thesis' }
  for (const [place, text] of Object.entries(pages)) {
    mkdirSync(place, { recursive: true })
    writeFileSync(join(place, 'index.html'), text)
  }
  const published = publish(app, theirs)
  // The second call finds the title in the folder beside and uses that again, instead of adding
  // the suffix twice.
  expect(publish(app, theirs)).toBe(published)
  const textIn = (place: string) => readFileSync(join(place, 'index.html'), 'utf8')
  expect([theirs, published].map(textIn)).toEqual(['My thesis', title])
})
