import { deleteApp, initializeApp, setLogLevel, type FirebaseApp } from 'firebase/app'
import { connectDatabaseEmulator, getDatabase, serverTimestamp } from 'firebase/database'
import type { Backend } from '../backend'

let made = 0

/** Phones with the official client, for a running back-end. */
export class ChatClients {
  private readonly apps: FirebaseApp[] = []

  constructor(private readonly backend: Backend) {
    setLogLevel('silent')
  }

  /** Without a token, nobody is signed in on it. */
  connect(mockUserToken?: string) {
    const app = initializeApp({ databaseURL: `${this.backend.address}/?ns=chat` }, `phone-${++made}`)
    this.apps.push(app)
    const db = getDatabase(app)
    connectDatabaseEmulator(db, '127.0.0.1', this.backend.port, { mockUserToken })
    return db
  }

  close() {
    return Promise.all(this.apps.map(deleteApp))
  }
}

/** A new message as the database takes it. */
export const messageOf = (user_id: string, text: string) => ({
  _id: crypto.randomUUID(),
  text,
  createdAt: serverTimestamp(),
  user: { _id: user_id, name: 'Someone' },
  read: false,
})
