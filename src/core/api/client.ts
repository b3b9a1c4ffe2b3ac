import type { Store } from '@reduxjs/toolkit'
import { ownerOf } from '../session/ownerOf'
import { pauseSession } from '../session/session'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'
import type { AppState } from '../store/state'
import type { UserRecord } from '../types'

/** What requests know of the app around them. */
export const client = {
  /** Prefix for addresses that are only a path. Empty in the browser; tests set the address of their server. */
  address: '',
  /** The user who is logged in. */
  currentUser: (): UserRecord | null => null,
  /** The same, and also whoever's login is missing. */
  owner: (): UserRecord | null => null,
  /** Counts the logins and logouts, so that an answer can tell whether one has overtaken it. */
  session: 0,
  pauseSession: () => {},
  /**
   * The server remembers what a form has sent, and says so among its settings. Only then is anything asked again by itself, or
   * what became of it: any other server would do it twice. Undefined until the settings have arrived.
   */
  remembersAttempts: (): boolean | undefined => undefined,
}

/** Lets requests see and pause the session that a store holds. */
export function connectClient(store: Store<AppState>) {
  client.currentUser = () => store.getState().user.userData
  client.owner = () => ownerOf(store.getState())
  client.pauseSession = () => void store.dispatch(pauseSession())
  client.remembersAttempts = () => {
    const { settings } = store.getState().settings
    return settings ? settings.remembers_attempts === '1' : undefined
  }

  let token = client.currentUser()?.access_token
  store.subscribe(() => {
    const before = token
    token = client.currentUser()?.access_token
    if (token === before) return
    client.session++
    emit(ListenerNames.SESSION.CHANGED)
  })
}
