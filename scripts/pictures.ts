/**
 * Draws the pictures of the app and of its demo neighbourhood: `npx tsx scripts/pictures.ts`. Takes three minutes.
 * With a word, as in `npx tsx scripts/pictures.ts guitar`, it draws only the files that have it in their path.
 */
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join, relative } from 'node:path'
import { format, resolveConfig } from 'prettier'
import type { Sharp } from 'sharp'
import { appIcons, appPictures, introPictures, samplePictures } from './pictures/appPictures'
import { demoPhotos } from './pictures/demoPhotos'
import { identityPhotos } from './pictures/identityPhotos'

const root = join(import.meta.dirname, '..')
const wanted = process.argv[2] ?? ''

type Draw = () => Promise<Sharp> | Sharp
const queue: [file: string, draw: Draw][] = []

/** Several of these share the same rows, so that all processors draw. */
async function drawEach(rows: Iterable<[file: string, draw: Draw]>) {
  for (const [file, draw] of rows) {
    await mkdir(dirname(join(root, file)), { recursive: true })
    const picture = await draw()
    const packed = file.endsWith('.webp') ? picture.webp({ quality: 82 }) : picture.png({ compressionLevel: 9 })
    await packed.toFile(join(root, file))
  }
}

async function writeTable(file: string, text: string) {
  const target = join(root, file)
  await mkdir(dirname(target), { recursive: true })
  await writeFile(target, await format(text, { ...(await resolveConfig(target)), parser: 'typescript' }))
}

/** Queues a folder of pictures and writes the module through which the app names them. */
async function table(module: string, name: string, about: string, folder: string, pictures: Record<string, Draw>) {
  const rows = Object.entries(pictures).map(([key, draw]) => {
    const file = `src/assets/${folder}/${key}.webp`
    queue.push([file, draw])
    return `${key}: picture(require('${relative(dirname(module), file)}')),`
  })
  const text = `/** ${about} Written by \`scripts/pictures.ts\`. */\nexport const ${name} = {\n${rows.join('\n')}\n}\n`
  await writeTable(
    module,
    `// The bundler turns a required picture into a number, which has no type of its own.\nconst picture = (id: number) => id\n\n${text}`,
  )
}

const about = 'The app’s own pictures. Line icons come from `Icon`.'
await table('src/toolkit/theme/images.ts', 'AppImages', about, 'images', appPictures)
await table(
  'src/toolkit/theme/introImages.ts',
  'introImages',
  'The slides that present the app.',
  'intro',
  introPictures,
)
await table('src/toolkit/theme/sampleImages.ts', 'sampleImages', 'What sample records show.', 'samples', samplePictures)
for (const [name, draw] of Object.entries(appIcons)) queue.push([`src/assets/app/${name}.png`, draw])

const demo = demoPhotos('server/photos')
queue.push(...demo.drawings)
await writeTable('server/photos/index.ts', demo.table)

for (const [name, draw] of Object.entries(identityPhotos)) {
  queue.push([`server/features/profile/demo/${name}.webp`, draw])
}

const chosen = queue.filter(([file]) => file.includes(wanted))
const rows = chosen.values()
await Promise.all(Array.from({ length: 8 }, () => drawEach(rows)))
console.log(`${chosen.length} pictures`)
