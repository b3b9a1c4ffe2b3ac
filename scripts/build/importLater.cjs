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
addEventListener('load', () => setTimeout(() => Promise.allSettled(shared.map(load)), 2000))

module.exports = async function importLater(id) {
  await Promise.all((needs[id] ?? []).map(load))
  return globalThis.__r.importAll(id)
}
