import { watchSilence } from './silence'

/** The last so many children of a node, in the order of their names: of all, or of those up to the one named `upTo`. */
interface Last {
  last: number
  upTo?: string
}

/**
 * One unbroken connection to the chat's real-time database. The official client would keep what it can't send, and send
 * it hours later. This one closes for good when the line breaks or goes silent: what was under way fails with
 * `Disconnected`, and is never sent again.
 */
export interface ChatDatabase {
  read(path: string, range?: Last): Promise<unknown>
  /** Reports the value now and after each change, until the returned function is called or the connection closes. */
  listen(
    path: string,
    listener: { range?: Last; onValue(value: unknown): void; onError(error: Error): void },
  ): () => void
  /**
   * Updates the value at a path in a transaction. `next` gets the current value and returns the new one, or `undefined` to
   * cancel. It may run several times, at first with null. Resolves with whether the value was written.
   */
  change(path: string, next: (value: unknown) => unknown): Promise<boolean>
  /** Adds to the number at a path. A missing one counts as 0. */
  add(path: string, amount: number): Promise<void>
  /** Stands for the database's own time in whatever is written: a phone's clock may be wrong. */
  now: object
  /** Writes the values at their paths, all or none. */
  write(values: Record<string, unknown>): Promise<void>
  /** Leaves a value with the database, which writes it when this connection ends, however it does. */
  writeOnClose(path: string, value: unknown): Promise<void>
  /** Returns a function that unsubscribes. */
  onClose(listener: () => void): () => void
  close(): void
}

/** The database could not be reached. Any other error is its refusal. */
export class Disconnected extends Error {}

/** How long nothing may come while an answer is awaited, in milliseconds. */
const patience = 10_000

let opened = 0

/**
 * Loads the library on first use. An http address is the local back-end, which knows the user by the token. Any other is
 * a real database: it is reached over TLS and never sees the token, which opens the account on the marketplace server.
 */
export async function openChatDatabase(address: string, token: string): Promise<ChatDatabase> {
  const [{ deleteApp, initializeApp }, client] = await Promise.all([
    import('firebase/app'),
    import('firebase/database'),
  ])

  const { hostname, port, protocol } = new URL(address)
  const isLocal = protocol === 'http:'
  const localPort = Number(port) || 80
  const databaseURL = isLocal ? `http://${hostname}:${localPort}/?ns=chat` : address
  // After one failure the client would turn to polling, which the local back-end doesn't answer.
  if (isLocal && !opened) client.forceWebSockets()
  // A token applies to the whole app instance, so each connection gets its own instance.
  const app = initializeApp({ databaseURL }, `chat-${++opened}`)
  const db = client.getDatabase(app)
  // Only this mode can present a token of ours, and it turns TLS off whatever the address says.
  if (isLocal) client.connectDatabaseEmulator(db, hostname, localPort, { mockUserToken: token })

  const at = (path?: string) => client.ref(db, path)
  function find(path: string, range?: Last) {
    if (!range) return at(path)
    const bounds = range.upTo === undefined ? [] : [client.endAt(range.upTo)]
    return client.query(at(path), client.orderByKey(), ...bounds, client.limitToLast(range.last))
  }

  let isClosed = false
  const closeListeners = new Set<() => void>()
  function onClose(listener: () => void) {
    closeListeners.add(listener)
    return () => void closeListeners.delete(listener)
  }
  function close() {
    if (isClosed) return
    isClosed = true
    void deleteApp(app)
    for (const listener of closeListeners) listener()
  }

  const awaitAnswer = watchSilence(patience, close)

  let wasConnected = false
  client.onValue(at('.info/connected'), (isConnected) => {
    if (isConnected.val()) {
      wasConnected = true
      // On a slow line, getting there has taken as long as several answers.
      awaitAnswer()()
    } else if (wasConnected) close()
  })

  /** Makes a request end, in time and with the connection. */
  async function ask<Answer>(request: () => Promise<Answer>) {
    if (isClosed) throw new Disconnected()
    const answered = awaitAnswer()
    let stopWatching = () => {}
    return new Promise<Answer>((resolve, reject) => {
      stopWatching = onClose(() => reject(new Disconnected()))
      request().then(resolve, reject)
    }).finally(() => {
      answered()
      stopWatching()
    })
  }

  const change: ChatDatabase['change'] = (path, next) =>
    // Listeners hear of the new value only once it is stored.
    ask(() => client.runTransaction(at(path), next, { applyLocally: false })).then(
      ({ committed }) => committed,
      // The client gives a transaction up, unwritten, when it writes something else at or below its path.
      (error: Error) => (error.message === 'set' ? change(path, next) : Promise.reject(error)),
    )

  const listen: ChatDatabase['listen'] = (path, { range, onValue, onError }) => {
    if (isClosed) return () => {}
    const answered = awaitAnswer()
    const stop = client.onValue(
      find(path, range),
      (found) => {
        answered()
        if (!isClosed) onValue(found.val())
      },
      (error) => {
        answered()
        onError(error)
      },
    )
    return () => {
      answered()
      stop()
    }
  }

  return {
    read: async (path, range) => (await ask(() => client.get(find(path, range)))).val(),
    listen,
    change,
    add: (path, amount) => ask(() => client.set(at(path), client.increment(amount))),
    now: client.serverTimestamp(),
    write: (values) => ask(() => client.update(at(), values)),
    writeOnClose: (path, value) => ask(() => client.onDisconnect(at(path)).set(value)),
    onClose,
    close,
  }
}
