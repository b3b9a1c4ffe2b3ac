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

const loadAll = (id) => Promise.all((needs[id] ?? []).map(load))

/** The scripts of an old release are gone some day, and then no retry brings them. Until then, a reload would lose work. */
async function reloadIfGone(id) {
  const answer = await fetch('/', { cache: 'no-cache' })
  const page = await answer.text()
  const entry = [...document.querySelectorAll('script[defer][src]')].map((script) => script.getAttribute('src'))
  const isOutdated = answer.ok && !entry.every((address) => page.includes(address))
  if (isOutdated) await loadAll(id).catch(() => location.reload())
}

module.exports = async function importLater(id) {
  await loadAll(id).catch((error) => {
    reloadIfGone(id).catch(() => {}) // Without a connection, the screen offers its own retry.
    throw error
  })
  return globalThis.__r.importAll(id)
}
