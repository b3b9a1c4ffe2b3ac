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

/** Connects as the user to whom the token belongs. Loads the library on first use. */
export async function openChatDatabase(address: string, token: string): Promise<ChatDatabase> {
  const [{ deleteApp, initializeApp }, database] = await Promise.all([
    import('firebase/app'),
    import('firebase/database'),
  ])
  const { connectDatabaseEmulator, get, getDatabase, increment, ref, runTransaction, set } = database

  const { hostname, port, protocol } = new URL(address)
  // A token applies to the whole app instance, so each connection gets its own instance.
  const app = initializeApp({ databaseURL: `${protocol}//${hostname}:${port}/?ns=chat` }, `chat-${++opened}`)
  const db = getDatabase(app)
  connectDatabaseEmulator(db, hostname, Number(port) || (protocol === 'https:' ? 443 : 80), { mockUserToken: token })

  return {
    read: async (path) => (await get(ref(db, path))).val(),
    change: async (path, next) => (await runTransaction(ref(db, path), next)).committed,
    add: (path, amount) => set(ref(db, path), increment(amount)),
    write: (path, value) => set(ref(db, path), value),
    close: () => deleteApp(app),
  }
}
