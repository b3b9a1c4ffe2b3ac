/*
 * Runs the measures named on the command line, or those in the folder if none is named, one after
 * another on one shared bench, and prints the figures of each as soon as it is done.
 */
import { readdirSync } from 'node:fs'
import { basename, join } from 'node:path'
import { createRunFolder } from '../build/runFolder.mjs'
import { stop } from '../prepare.mjs'
import { countdown, print } from '../progress.mjs'
import { Bench } from './Bench'
import { describe, holds, type Measure } from './measure'

const all = readdirSync(join(import.meta.dirname, 'measures')).map((file) => basename(file, '.ts'))
const named = process.argv.slice(2)
const unknown = named.find((name) => !all.includes(name))
if (unknown) stop(`There is no measure "${unknown}", only ${all.join(', ')}.`)

const bench = new Bench(createRunFolder())
const wanted = named.length ? named : all
const progress = countdown(wanted.length, 'measures')
try {
  for (const name of wanted) {
    const { measure }: { measure: Measure } = await import(`./measures/${name}.ts`)
    const figures = await measure(bench)
    progress.count()
    print(`\n${name}\n${figures.map(describe).join('\n')}`)
    // Sets the code rather than exiting, so that the remaining measures still run and the bench
    // gets closed.
    if (!figures.every(holds)) process.exitCode = 1
  }
} finally {
  progress.end()
  await bench.close()
}
