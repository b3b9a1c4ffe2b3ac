import { offlineToast } from '@/core/api/checkInternet'
import { client } from '@/core/api/client'
import { configVicinora, services } from '@/core/config'
import { checkSession } from '@/core/session/checkSession'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { ToastOptions } from '@/core/signals/overlays'
import { Disconnected, openChatDatabase, type ChatDatabase } from '@/platform/chatDatabase'
import { network } from '@/platform/network'

function address() {
  const test = configVicinora.phase_in_api ? services.chat_test_for_phase : services.chat_test
  return (configVicinora.serverTest ? test : services.chat) || new URL(client.address, globalThis.location?.href).origin
}

let current: { token: string; opening: Promise<ChatDatabase> } | undefined

async function open(token: string) {
  const forget = () => {
    if (current?.token === token) current = undefined
  }
  // Without a connection, even the library's code may be missing.
  const db = await openChatDatabase(address(), token).catch(() => null)
  if (!db || client.currentUser()?.access_token !== token) {
    db?.close()
    forget()
    throw new Disconnected()
  }
  // A phone that has been off the network doesn't notice that its old socket is dead.
  const stops = [listen(ListenerNames.SESSION.CHANGED, db.close), network.onOnline(db.close)]
  for (const stop of [...stops, forget]) db.onClose(stop)
  return db
}

/** The connection that all of the chat shares. It ends with the login, and after a break the next call opens another. */
export async function connection(): Promise<ChatDatabase> {
  const token = client.currentUser()?.access_token
  if (!token || !(await network.isOnline())) throw new Disconnected()
  if (current?.token !== token) current = { token, opening: open(token) }
  return current.opening
}

/** What to tell the user when something could not be read or written. Nothing, if it is the login that has ended. */
export async function toastFor(error: unknown): Promise<ToastOptions> {
  if (!(error instanceof Error) || error instanceof Disconnected) return offlineToast
  if (!/permission.denied/i.test(error.message)) return { text: error.message }
  await checkSession()()
  // The other party has deleted their account, say, which this device hasn't heard of yet.
  return { text: client.currentUser() ? 'This conversation is closed.' : '' }
}
