import type { Store } from '@reduxjs/toolkit'
import { readable } from '@/core/api/answer'
import type { AppState } from '@/core/store/state'
import { deviceStorage } from '@/platform/deviceStorage'
import { BackgroundUploadActions, interruptedWith } from './backgroundUpload'
import type { Upload } from './types'

const storageKey = 'open uploads'

/** The address of a file in a browser ends with its page, which therefore asks before it closes. */
const isLasting = ({ added }: Upload) => !added.some(({ uri }) => uri.startsWith('blob:'))

function toKeep({ backgroundUpload, user }: AppState) {
  const people = Object.entries(interruptedWith(backgroundUpload, user.userData?.user_id ?? ''))
  const kept = people.map(([id, { waiting }]) => [id, { waiting: waiting.filter(isLasting), arrived: {} }] as const)
  return JSON.stringify(Object.fromEntries(kept.filter(([id, { waiting }]) => id && waiting.length)))
}

/** A phone may end the app while a record still waits for its photos. They go on when it starts again. */
export async function keepUploads(store: Store<AppState>) {
  const text = await deviceStorage.read(storageKey).catch(() => null)
  const interrupted = readable(() => JSON.parse(text ?? '{}') as ReturnType<typeof interruptedWith>) ?? {}
  const { user, backgroundUpload: atStart } = store.getState()
  if (Object.keys(interrupted).length) {
    store.dispatch(BackgroundUploadActions.resumeUploads({ interrupted, user_id: user.userData?.user_id }))
  }

  let [before, kept] = [atStart, text ?? '{}']
  store.subscribe(() => {
    const state = store.getState()
    if (state.backgroundUpload === before) return
    before = state.backgroundUpload
    const open = toKeep(state)
    if (open === kept) return
    kept = open
    deviceStorage.write(storageKey, open).catch(() => {}) // a storage that fails stops no upload
  })
}
