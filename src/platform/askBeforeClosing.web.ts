const asking = new Set<symbol>()

globalThis.addEventListener?.('beforeunload', (event) => {
  if (asking.size) event.preventDefault()
})

/** Lets the browser ask before it closes or reloads the page, until the function returned is called. */
export function askBeforeClosing() {
  const reason = Symbol()
  asking.add(reason)
  return () => void asking.delete(reason)
}
