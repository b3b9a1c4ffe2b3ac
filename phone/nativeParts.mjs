/**
 * What the installed Expo modules really have on a system, read from their Kotlin or Swift: the stand-ins have no more than
 * that, so a call to something that is missing on a phone fails here too.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const sources = { android: ['android/src/main', '.kt'], ios: ['ios', '.swift'] }

const namesIn = (text, pattern) => [...new Set([...text.matchAll(pattern)].map(([, name]) => name))]

export function nativeParts(system) {
  const [folder, ending] = sources[system]
  const found = {}
  for (const name of readdirSync('node_modules')) {
    const at = join('node_modules', name, folder)
    if (!existsSync(join('node_modules', name, 'expo-module.config.json')) || !existsSync(at)) continue
    const files = readdirSync(at, { recursive: true }).filter((file) => file.endsWith(ending))
    const texts = files.map((file) => readFileSync(join(at, file), 'utf8'))
    // An event may be named by a constant of another file.
    const constants = Object.fromEntries(
      texts.flatMap((text) =>
        [...text.matchAll(/(?:val|let) (\w+)(?:: String)? = "(\w+)"/g)].map(([, key, value]) => [key, value]),
      ),
    )
    for (const text of texts) {
      for (const module of text.split(/\bName\(\s*|@ExpoModule\(\s*/).slice(1)) {
        const [written] = module.split(')')
        const called = written.startsWith('"') ? written.slice(1, -1) : constants[written]
        if (!called) continue
        const known = (found[called] ??= { functions: [], classes: [], props: [], events: [] })
        known.functions.push(...namesIn(module, /\b(?:Async)?Function(?:<[^(]*>)?\(\s*"(\w+)"/g))
        known.functions.push(...namesIn(module, /@JS\b.*\n(?: *@.*\n)* *(?:suspend )?func? (\w+)/g))
        known.classes.push(...namesIn(module, /\bClass(?:<\w+>)?\(\s*"?(\w+)(?:"|::class|\.self)/g))
        known.props.push(...namesIn(module, /\bProp(?:<[^(]*>)?\(\s*"(\w+)"/g))
        // Events of views, whose names always begin in this way.
        known.events.push(...namesIn(texts.join('\n'), /"(on[A-Z]\w+)"/g))
      }
    }
  }
  return found
}
