/** Fails if files, or features, import each other in a circle. Imports of types count too: they tie a reader down as well. */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import ts from 'typescript'
import { findCircles, type Graph } from './findCircles'

const roots = ['src', 'server']

const files = roots.flatMap((root) =>
  readdirSync(root, { recursive: true, encoding: 'utf8' })
    .filter((name) => /(?<!\.(type)?test)\.tsx?$/.test(name))
    .map((name) => `${root}/${name.replaceAll('\\', '/')}`),
)

/** The files that an import may mean: the phones' and the browser's. */
function filesNamed(name: string, importer: string) {
  const path = name.startsWith('@/') ? `src/${name.slice(2)}` : posix.join(posix.dirname(importer), name)
  return ['', '.web', '.ios', '.android']
    .flatMap((twin) => [`${path}${twin}.ts`, `${path}${twin}.tsx`])
    .filter((file) => file !== importer && existsSync(file))
}

/** In every form: `import()`, `require()` and `declare module` too. */
const importsOf = (file: string) =>
  ts
    .preProcessFile(readFileSync(file, 'utf8'), true, true)
    .importedFiles.flatMap(({ fileName }) => (/^(\.|@\/)/.test(fileName) ? filesNamed(fileName, file) : []))

const ofFiles: Graph = new Map(files.map((file) => [file, importsOf(file)]))

const featureOf = (file: string) => /^\w+\/features\/\w+/.exec(file)?.[0]

const ofFeatures: Graph = new Map()
for (const [file, imports] of ofFiles) {
  const feature = featureOf(file)
  if (!feature) continue
  const others = imports.flatMap((name) => featureOf(name) ?? []).filter((other) => other !== feature)
  ofFeatures.set(feature, [...(ofFeatures.get(feature) ?? []), ...others])
}

const circles = [ofFiles, ofFeatures].flatMap(findCircles)
for (const circle of circles) console.error(`A circle of imports:\n  ${circle.join('\n→ ')}\n`)
process.exitCode = circles.length ? 1 : 0
