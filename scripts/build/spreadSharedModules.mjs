/** The modules of a file: their text, their id, and the ids of those that each needs at once. */
function modulesOf(source) {
  const [, ...modules] = `\n${source}`.split(/\n(?=__d\()/)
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
export function spreadSharedModules(files) {
  const common = files.find(({ filename }) => filename.includes('/__common-'))
  if (!common) return files
  const shared = new Map(modulesOf(common.source).map((module) => [module.id, module]))

  // Names of files stand for their content, which now depends on the shared modules too.
  const version = /__common-(\w{8})/.exec(common.filename)[1]
  const rename = (text) => text.replace(/(_expo\/static\/js\/web\/[\w.-]+)\.js/g, `$1-${version}.js`)

  const withCopies = (source) => {
    const copies = new Set()
    const include = ({ needs }) => {
      for (const module of needs.map((id) => shared.get(id))) {
        if (!module || copies.has(module)) continue
        copies.add(module)
        include(module)
      }
    }
    modulesOf(source).forEach(include)
    return [...[...copies].map(({ text }) => text), source].join('\n')
  }

  return files
    .filter((file) => file !== common)
    .map(({ filename, source, metadata, ...file }) => {
      const requires = metadata.requires?.filter((name) => name !== common.filename).map(rename)
      return {
        ...file,
        filename: rename(filename),
        source: rename(withCopies(source)),
        metadata: { ...metadata, requires },
      }
    })
}
