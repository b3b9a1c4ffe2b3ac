/**
 * @typedef {object} Module
 * @property {string} path From the project's root.
 * @property {string} code
 * @property {string[]} imports
 * @property {string[]} lazyImports What it loads with `import()`.
 */

export const ENTRY = 'entry'
/** The file that everybody loads after the first paint. */
export const SHARED = 'shared'

/** From this many bytes on, a library loads only for those who open something that uses it. */
const heavy = 15_000

export const libraryOf = (path) => /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path)?.[1]
const featureOf = (path) => /^src\/features\/([^/]+)\//.exec(path)?.[1]

/** The modules with all that they import, directly or not. */
function withImports(modules, paths) {
  const found = new Set(paths)
  for (const path of found) modules.get(path).imports.forEach((next) => found.add(next))
  return found
}

/** Adds an item to the list under a key. */
const file = (lists, key, item) => lists.set(key, [...(lists.get(key) ?? []), item])

/**
 * Gives every module one file, so that no code is sent twice:
 * - the entry has what `first` imports;
 * - whatever is loaded with `import()` has a file for what it alone needs;
 * - what several need lies in the file of its feature or its heavy library, or else in the shared one.
 *
 * @param {Map<string, Module>} modules
 * @param {string[]} first
 * @returns the modules of each file, and the files that each `import()` needs beside the entry.
 */
export function planFiles(modules, first) {
  const entry = withImports(modules, first)
  const targets = new Set([...modules.values()].flatMap(({ lazyImports }) => lazyImports))
  const usersOf = new Map()
  for (const target of targets) {
    for (const path of withImports(modules, [target])) if (!entry.has(path)) file(usersOf, path, target)
  }

  const weights = new Map()
  for (const path of usersOf.keys()) {
    weights.set(libraryOf(path), (weights.get(libraryOf(path)) ?? 0) + modules.get(path).code.length)
  }

  function fileOf(path, users) {
    const library = libraryOf(path)
    if (users.length === 1) return users[0]
    if (!library) return featureOf(path) ?? SHARED
    // The small helpers of a heavy library have as few users as it has.
    if (users.length === 2) return users.join('+')
    return weights.get(library) >= heavy ? library : SHARED
  }

  const files = new Map([[ENTRY, [...entry]]])
  const needs = new Map([...targets].map((target) => [target, new Set()]))
  for (const [path, users] of usersOf) {
    const name = fileOf(path, users)
    file(files, name, path)
    for (const user of users) needs.get(user).add(name)
  }
  return { files, needs }
}
