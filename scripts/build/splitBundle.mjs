import { createHash } from 'node:crypto'
import { basename, relative } from 'node:path'
import { faultsOfPlan } from './faultsOfPlan.mjs'
import { ENTRY, libraryOf, planFiles, SHARED } from './planFiles.mjs'

const folder = '_expo/static/js/web'

/**
 * Lets the browser compile a script on another thread while it arrives, not each function at its first call. The bench
 * slows only the page's own thread, so a slow phone gains less by this than the bench shows.
 */
const compileEarly = '//# allFunctionsCalledOnLoad'

/** Each script is compiled by one thread, so the entry comes as several. The page runs them in their order. */
const entryParts = 3

/** Cuts a row of texts into runs of about the same length. */
function inEqualParts(texts, count) {
  const share = texts.join('').length / count
  const parts = Array.from({ length: count }, () => [])
  let before = 0
  for (const text of texts) {
    parts[Math.floor(before / share)].push(text)
    before += text.length
  }
  return parts
}

/** Cuts a bundle into the bundler's runtime, the code of each module by its id, and the calls that start the app. */
function takeApart(source) {
  const end = source.search(/(\n__r\(\d+\);)+\s*$/)
  const [runtime, ...definitions] = source.slice(0, end).split(/\n(?=__d\()/)
  const codes = definitions.map((code) => {
    const id = /,(\d+),\[[^\]]*\]\);$/.exec(code)?.[1]
    if (!id) throw new Error(`The bundler writes modules in another form now: …${code.slice(-80)}`)
    return [Number(id), code]
  })
  return { runtime, codes: new Map(codes), start: source.slice(end) }
}

/** The bundler's graph as plain modules, by their path. */
function modulesOf(graph, codes, { pathOf, idOf }) {
  const modules = [...graph.dependencies.values()].map(({ path, dependencies }) => {
    const found = [...dependencies.values()].filter(({ absolutePath }) => graph.dependencies.has(absolutePath))
    const imported = (isLazy) =>
      found.filter(({ data }) => Boolean(data.data.asyncType) === isLazy).map((next) => pathOf(next.absolutePath))
    const id = idOf(path)
    return { id, path: pathOf(path), code: codes.get(id), imports: imported(false), lazyImports: imported(true) }
  })
  return new Map(modules.map((module) => [module.path, module]))
}

/** The name stands for the content, so that browsers may keep the file for ever. */
function script(name, source, isAsync) {
  const [first] = name.split('+')
  const label = (libraryOf(first) ?? basename(first).split('.')[0]).replace(/\W+/g, '-').replace(/^-/, '')
  const hash = createHash('md5').update(source).digest('hex')
  const filename = `${folder}/${label}-${hash}.js`
  return { type: 'js', filename, originFilename: name, source, metadata: { isAsync, requires: [] } }
}

/**
 * Splits the browser app as `planFiles` says. The bundler's own way puts all that any two screens share into the first
 * load, so that each new screen would slow the start down. `importLater.cjs` loads the files.
 */
export const splitBundle = (serialize, firstLoad) => async (mainFile, preModules, graph, options) => {
  if (!options.serializerOptions?.splitChunks) return serialize(mainFile, preModules, graph, options)
  const serializerOptions = { ...options.serializerOptions, splitChunks: false }
  const whole = await serialize(mainFile, preModules, graph, { ...options, serializerOptions })
  // A source map fits only the file that it was made for.
  if (serializerOptions.includeSourceMaps) return whole

  const bundle = whole.artifacts.find(({ type, metadata }) => type === 'js' && !metadata.isAsync)
  const { runtime, codes, start } = takeApart(bundle.source)
  const pathOf = (file) => relative(options.projectRoot, file).replaceAll('\\', '/')
  const idOf = (file) => options.createModuleId(file, { platform: 'web', environment: 'client' })
  const modules = modulesOf(graph, codes, { pathOf, idOf })

  const main = pathOf(mainFile)
  if (!modules.has(firstLoad.firstScreen)) throw new Error(`The first screen is no longer ${firstLoad.firstScreen}.`)
  const { files, needs } = planFiles(modules, [main, firstLoad.firstScreen])
  const faults = faultsOfPlan(modules, files, { main, ...firstLoad })
  if (faults.length) throw new Error(faults.join('\n\n'))

  const codesOf = (name) => files.get(name).map((path) => modules.get(path).code)
  const names = [...files.keys()].filter((name) => name !== ENTRY)
  const later = names.map((name) => script(name, codesOf(name).join('\n'), true))
  const numbersOf = (wanted) => names.flatMap((name, index) => (wanted.has(name) ? [index] : []))
  const table = {
    addresses: later.map(({ filename }) => `/${filename}`),
    needs: Object.fromEntries([...needs].map(([path, wanted]) => [modules.get(path).id, numbersOf(wanted)])),
    shared: numbersOf(new Set([SHARED])),
  }
  const tableCode = `globalThis.__laterScripts=${JSON.stringify(table)};`
  const entry = inEqualParts([runtime, tableCode, ...codesOf(ENTRY), start], entryParts).map((part) =>
    script(ENTRY, [compileEarly, ...part].join('\n'), false),
  )
  const others = whole.artifacts.filter((artifact) => artifact !== bundle)
  return { ...whole, artifacts: [...entry, ...later, ...others] }
}
