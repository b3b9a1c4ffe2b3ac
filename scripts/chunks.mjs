import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

/** The modules of a bundle: their text, their id, and the modules that each needs at once. */
function modulesOf(bundle) {
  const [, ...modules] = `\n${bundle}`.split(/\n(?=__d\()/)
  return modules.map((text) => {
    const [, id, list] = /.*,(\d+),(\[[^\]]*\]|\{"0":.*\})\);$/m.exec(text) ?? []
    if (!id) throw new Error(`The bundler writes modules in another form now: …${text.slice(-80)}`)
    const { paths = {}, ...needs } = JSON.parse(list)
    return { text, id: Number(id), needs: Object.values(needs).filter((need) => !(need in paths)) }
  })
}

/**
 * The bundler gathers what two lazily loaded screens share in one file that the page loads at its start, so each new
 * screen would slow the start down. This hands every file its own copy of what it needs from there instead. A page
 * keeps the first copy of a module that it meets.
 */
export function spreadSharedModules(app) {
  const folder = join(app, '_expo/static/js/web')
  const files = readdirSync(folder).filter((name) => name.endsWith('.js'))
  const common = files.find((name) => name.startsWith('__common-'))
  if (!common) return
  const shared = new Map(modulesOf(readFileSync(join(folder, common), 'utf8')).map((module) => [module.id, module]))

  // Names of files stand for their content, which now depends on the shared modules too.
  const version = common.slice('__common-'.length, -'.js'.length).slice(0, 8)
  const rename = (text) => text.replace(/(\/_expo\/static\/js\/web\/[\w.-]+)\.js/g, `$1-${version}.js`)

  for (const file of files) {
    const text = readFileSync(join(folder, file), 'utf8')
    rmSync(join(folder, file))
    if (file === common) continue
    const copies = new Set()
    const include = ({ needs }) => {
      for (const module of needs.map((id) => shared.get(id))) {
        if (!module || copies.has(module)) continue
        copies.add(module)
        include(module)
      }
    }
    modulesOf(text).forEach(include)
    const whole = [...[...copies].map((module) => module.text), text].join('\n')
    writeFileSync(join(folder, file.replace(/\.js$/, `-${version}.js`)), rename(whole))
  }

  const page = join(app, 'index.html')
  const html = readFileSync(page, 'utf8').replace(/<script src="[^"]*\/__common-[^"]*" defer><\/script>/, '')
  writeFileSync(page, rename(html))
}
