import { readdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'

/** Pictures, videos and web fonts are compressed already. */
const shrinks = /\.(html|js|css|json|map|svg|ico|ttf|wasm)$/

const twins = {
  // The last level, 11, takes more than twice as long for less than 2 %.
  '.br': (content) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } }),
  '.gz': (content) => promisify(gzip)(content, { level: 9 }),
}

/** Puts compressed twins beside the files of a finished build. The back-end sends those, so no visitor waits for this. */
export async function compressFolder(folder) {
  const names = (await readdir(folder, { recursive: true })).filter((name) => shrinks.test(name))
  await Promise.all(
    names.map(async (name) => {
      const file = join(folder, name)
      const content = await readFile(file)
      for (const [suffix, compress] of Object.entries(twins)) await writeFile(file + suffix, await compress(content))
    }),
  )
}
