/** The chat's real-time database, in the few steps that our code asks of it. */
export interface ChatDatabase {
  read(path: string): Promise<unknown>
  /**
   * Writes what `next` makes of the value at a path. It is asked anew while others write there too, first perhaps with
   * null; `undefined` leaves everything as it is. Tells whether something was written.
   */
  change(path: string, next: (value: unknown) => unknown): Promise<boolean>
  /** Adds to a number, which begins at 0. */
  add(path: string, amount: number): Promise<void>
  write(path: string, value: unknown): Promise<void>
  /** Ends the connection, and with it whatever was not yet sent. */
  close(): Promise<void>
}

let opened = 0

/** Opens the database for whom the token names. The library loads when the chat is first needed. */
export async function openChatDatabase(address: string, token: string): Promise<ChatDatabase> {
  const [{ deleteApp, initializeApp }, database] = await Promise.all([
    import('firebase/app'),
    import('firebase/database'),
  ])
  const { connectDatabaseEmulator, get, getDatabase, increment, ref, runTransaction, set } = database

  const { hostname, port, protocol } = new URL(address)
  // A sign-in holds for one instance, so that each person has their own.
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
