/** What `import()` calls in the built browser app. `splitBundle.mjs` writes the table that it reads. */
const { addresses = [], needs = {}, shared = [] } = globalThis.__laterScripts ?? {}

const loading = new Map()

/** Loads a script once. One that failed is forgotten, so that the next `import()` asks for it again. */
function load(number) {
  if (loading.has(number)) return loading.get(number)
  const script = document.createElement('script')
  const loaded = new Promise((resolve, reject) => {
    script.onload = resolve
    script.onerror = () => {
      loading.delete(number)
      reject(new Error(`${script.src} could not be loaded.`))
    }
  }).finally(() => script.remove())
  loading.set(number, loaded)
  script.src = addresses[number]
  document.head.append(script)
  return loaded
}

// What most screens need comes once the first one has had the line to itself. A failure waits for whoever needs it.
setTimeout(() => Promise.allSettled(shared.map(load)), 2000)

/** A new release takes the old one's scripts away, so no retry would ever bring them. */
async function reloadIfOutdated() {
  const answer = await fetch('/', { cache: 'no-cache' })
  const page = await answer.text()
  const entry = [...document.querySelectorAll('script[defer][src]')].map((script) => script.getAttribute('src'))
  if (answer.ok && !entry.every((address) => page.includes(address))) location.reload()
}

module.exports = async function importLater(id) {
  await Promise.all((needs[id] ?? []).map(load)).catch((error) => {
    reloadIfOutdated().catch(() => {}) // Without a connection, the screen offers its own retry.
    throw error
  })
  return globalThis.__r.importAll(id)
}
