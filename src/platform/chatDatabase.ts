/** The operations that the app needs of the chat's real-time database. */
export interface ChatDatabase {
  read(path: string): Promise<unknown>
  /**
   * Updates the value at a path in a transaction. `next` gets the current value and returns the new one, or `undefined` to
   * cancel. It may run several times, at first with null. Resolves with whether the value was written.
   */
  change(path: string, next: (value: unknown) => unknown): Promise<boolean>
  /** Adds to the number at a path. A missing one counts as 0. */
  add(path: string, amount: number): Promise<void>
  write(path: string, value: unknown): Promise<void>
  /** Closes the connection and discards pending writes. */
  close(): Promise<void>
}

let opened = 0

/**
 * Loads the library on first use. An http address is the local back-end, which knows the user by the token. Any other is
 * a real database: it is reached over TLS and never sees the token, which opens the account on the marketplace server.
 */
export async function openChatDatabase(address: string, token: string): Promise<ChatDatabase> {
  const [{ deleteApp, initializeApp }, database] = await Promise.all([
    import('firebase/app'),
    import('firebase/database'),
  ])
  const { connectDatabaseEmulator, get, getDatabase, increment, ref, runTransaction, set } = database

  const { hostname, port, protocol } = new URL(address)
  const isLocal = protocol === 'http:'
  const localPort = Number(port) || 80
  const databaseURL = isLocal ? `http://${hostname}:${localPort}/?ns=chat` : address
  // A token applies to the whole app instance, so each connection gets its own instance.
  const app = initializeApp({ databaseURL }, `chat-${++opened}`)
  const db = getDatabase(app)
  // Only this mode can present a token of ours, and it turns TLS off whatever the address says.
  if (isLocal) connectDatabaseEmulator(db, hostname, localPort, { mockUserToken: token })

  return {
    read: async (path) => (await get(ref(db, path))).val(),
    change: async (path, next) => (await runTransaction(ref(db, path), next)).committed,
    add: (path, amount) => set(ref(db, path), increment(amount)),
    write: (path, value) => set(ref(db, path), value),
    close: () => deleteApp(app),
  }
}
