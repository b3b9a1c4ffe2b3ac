/** What a flow decides about the phone, and finds there. */
export const phone = {
  /** The link that starts the app. */
  startLink: location.pathname === '/' ? null : `https://www.vicinora.example${location.pathname}${location.search}`,
  /** The answers to the system's questions, by permission. What isn't listed is granted. */
  refused: new Set<string>(),
  /** What the app has asked the phone for. */
  calls: [] as [name: string, ...given: unknown[]][],
  call(name: string, ...given: unknown[]) {
    phone.calls.push([name, ...given])
  },
}
Object.assign(globalThis, { phone })
