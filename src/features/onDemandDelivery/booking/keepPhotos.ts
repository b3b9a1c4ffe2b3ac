import type { AppThunk } from '@/core/store/state'
import { lastingPhoto } from '@/platform/lastingPhoto'
import { changeODD } from '../bookingSlice'

/** Makes the draft's photos outlast a restart, and drops those that can't be read any more. */
export const keepPhotos: AppThunk = async (dispatch, getState) => {
  const itemsNow = () => getState().onDemandDelivery.items
  const uris = itemsNow().flatMap(({ photo }) => photo.map(({ uri }) => uri))
  const kept = new Map(await Promise.all(uris.map(async (uri) => [uri, await lastingPhoto(uri)] as const)))
  if (uris.every((uri) => kept.get(uri) === uri)) return

  // The items may have been edited meanwhile.
  const items = itemsNow().map((item) => ({
    ...item,
    photo: item.photo.flatMap(({ uri }) => (kept.get(uri) === null ? [] : { uri: kept.get(uri) ?? uri })),
  }))
  dispatch(changeODD({ items }))
}
