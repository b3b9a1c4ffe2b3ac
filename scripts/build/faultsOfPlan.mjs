import { ENTRY, libraryOf } from './planFiles.mjs'

/** Of all that is sent, so much may be copies. */
const copiesLimit = 0.1

/** The shortest chain of imports from one of `first` to a module. */
function chainTo(modules, first, wanted) {
  const chains = new Map(first.map((path) => [path, [path]]))
  for (const [path, chain] of chains) {
    for (const next of modules.get(path).imports) if (!chains.has(next)) chains.set(next, [...chain, next])
  }
  return chains.get(wanted).join('\n  → ')
}

/**
 * What would slow the start down unnoticed, in words for whoever builds. The entry may hold no screen but the first,
 * no component or library that the app loads with `import()`, and none of `lateFiles` and `lateLibraries`.
 */
export function faultsOfPlan(modules, files, { main, firstScreen, lateFiles, lateLibraries }) {
  const own = [...modules.values()].filter(({ path }) => !libraryOf(path))
  const lazy = new Set(own.flatMap(({ lazyImports }) => lazyImports))
  const isLate = (path) =>
    libraryOf(path)
      ? lazy.has(path) || lateLibraries.includes(libraryOf(path))
      : path !== firstScreen &&
        path.endsWith('.tsx') &&
        (lazy.has(path) || lateFiles.includes(path) || /features\/\w+\/screens\/[A-Z]\w*\.tsx$/.test(path))

  // One chain for each library is enough.
  const early = new Map(
    files
      .get(ENTRY)
      .filter(isLate)
      .reverse()
      .map((path) => [libraryOf(path) ?? path, path]),
  )
  const faults = [...early].map(
    ([name, path]) => `${name} must stay out of the first load:\n  ${chainTo(modules, [main, firstScreen], path)}`,
  )

  const sizeOf = (paths) => [...paths].reduce((sum, path) => sum + modules.get(path).code.length, 0)
  const sent = [...files.values()].flat()
  const copies = 1 - sizeOf(new Set(sent)) / sizeOf(sent)
  if (copies > copiesLimit) faults.push(`${Math.round(copies * 100)} % of the scripts are copies.`)
  return faults
}
