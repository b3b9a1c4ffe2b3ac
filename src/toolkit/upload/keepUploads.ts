import type { Store } from '@reduxjs/toolkit'
import { readable } from '@/core/api/answer'
import { toast } from '@/core/signals/overlays'
import type { AppState } from '@/core/store/state'
import { deviceStorage } from '@/platform/deviceStorage'
import { lastingPhoto } from '@/platform/lastingPhoto'
import { BackgroundUploadActions, interruptedWith, type Interrupted } from './backgroundUpload'
import type { MediaItem, Upload } from './types'

const storageKey = 'open uploads'

/** The address of a file in a browser ends with its page, which therefore asks before it closes. */
const isLasting = ({ added }: Upload) => !added.some(({ uri }) => uri.startsWith('blob:'))

function toKeep({ backgroundUpload, user }: AppState) {
  const people = Object.entries(interruptedWith(backgroundUpload, user.userData?.user_id ?? ''))
  const kept = people.map(([id, { waiting }]) => [id, { waiting: waiting.filter(isLasting), arrived: {} }] as const)
  return JSON.stringify(Object.fromEntries(kept.filter(([id, { waiting }]) => id && waiting.length)))
}

/**
 * Finds the files where they are by now: an update may have moved them. Those that the phone has deleted meanwhile, for want of
 * room, are left out, since they would hold up the others.
 */
async function stillThere({ added, ...upload }: Upload): Promise<Upload> {
  const find = async (item: MediaItem): Promise<MediaItem[]> => {
    const [uri, thumbnail] = await Promise.all([lastingPhoto(item.uri), item.thumbnail && lastingPhoto(item.thumbnail)])
    return uri && thumbnail !== null ? [{ ...item, uri, thumbnail }] : []
  }
  return { ...upload, added: (await Promise.all(added.map(find))).flat() }
}

const countFiles = (kept: Interrupted) =>
  Object.values(kept).flatMap(({ waiting }) => waiting.flatMap(({ added }) => added)).length

/** A phone may end the app while a record still waits for its photos. They go on when it starts again. */
export async function keepUploads(store: Store<AppState>) {
  const text = (await deviceStorage.read(storageKey).catch(() => null)) ?? '{}'
  const interrupted = readable(() => JSON.parse(text) as Interrupted) ?? {}
  const sent = countFiles(interrupted)
  for (const person of Object.values(interrupted)) {
    const left = await Promise.all(person.waiting.map(stillThere))
    person.waiting = left.filter(({ added, removed }) => added.length || removed.length)
  }
  if (countFiles(interrupted) < sent) toast('Some photos are no longer on this phone, and could not be posted.')

  const { user, backgroundUpload: atStart } = store.getState()
  if (Object.keys(interrupted).length) {
    store.dispatch(BackgroundUploadActions.resumeUploads({ interrupted, user_id: user.userData?.user_id }))
  }

  let [before, kept] = [atStart, text]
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
