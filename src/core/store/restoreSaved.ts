import { readable } from '../api/answer'
import { readAccount, readUser } from '../session/readUser'
import type { UserState } from '../session/userSlice'
import type { AppState } from './state'

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : value === null ? 'nothing' : typeof value)

/** The fields that are still of the kind with which they start. One that starts with nothing may hold anything. */
function fitting(saved: unknown, start: object) {
  const fields = kindOf(saved) === 'object' ? Object.entries(saved as object) : []
  const fits = ([name, value]: [string, unknown]) => {
    const first: unknown = Reflect.get(start, name) ?? value
    return kindOf(first) === kindOf(value)
  }
  return { ...start, ...Object.fromEntries(fields.filter(fits)) }
}

function restoreUser({ userData, paused, userCurrentLocation: place, ...user }: UserState): UserState {
  const isPlace = [place?.zip, place?.address].every((text) => typeof text === 'string')
  return {
    ...user,
    userData: userData && readable(() => readUser(userData)),
    paused: paused && readable(() => readAccount(paused)),
    userCurrentLocation: isPlace ? place : null,
  }
}

/**
 * What the device has kept, as far as the app can still use it. An earlier version or a bad answer may have left something
 * that no screen can draw, and it would come back with each start.
 */
export function restoreSaved(saved: Partial<AppState>, start: AppState): Partial<AppState> {
  const slices = Object.entries(start).filter(([name]) => name in saved)
  const restored = Object.fromEntries(
    slices.map(([name, first]) => [name, fitting(Reflect.get(saved, name), first)]),
  ) as Partial<AppState>
  return { ...restored, ...(restored.user && { user: restoreUser(restored.user) }) }
}
