import { renameSync } from 'node:fs'
import { basename, join, parse } from 'node:path'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { kindOf, type ContentKind } from '@/features/content/kinds'
import { fileId, isVideo } from '@/toolkit/rules/media'
import { answer, refuse } from '../../api/answers'
import { noLongerExists, owner, type Context, type SignedInContext } from '../../api/endpoints'
import type { Values } from '../../api/field'
import { file, id, json, list, record, text, unread } from '../../api/fields'
import { removeUpload, type Upload } from '../../api/uploads'
import { uploadAddress } from '../../http/files'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'
import { hashOf } from '../accounts/sessions'
import { reviewStates, storedKind, storedKinds } from './kinds'
import { visibleItem } from './ownItem'

type Storage = Pick<Resources, 'db' | 'uploads'>

/** No kind takes more than these. */
const most = { files: 8, videos: 5 }

const namesIn = (column: string) => JSON.parse(column) as string[]

/** A record's media as answers have them, from its two columns. An edit names what it keeps as in the last two. */
export function mediaFields(files: string, stills: string) {
  const [fileNames, stillNames] = [namesIn(files), namesIn(stills)]
  const stillList = (nameOf: (name: string) => string) =>
    stillNames.length ? JSON.stringify(stillNames.map((name) => ({ video_thumb: nameOf(name) }))) : ''
  return {
    path_images: fileNames.map(uploadAddress),
    video_thumb: stillList(uploadAddress),
    old_image: JSON.stringify(fileNames.map((name) => ({ image: basename(name) }))),
    old_video_thumb: stillList(basename),
  }
}

/** For the endpoints that save a record and call `keepMedia`. */
export const keptMediaShape = {
  old_image: json(list(record({ image: text(200) }), 50)).clearable([]),
  // A still stays and goes with its video.
  ...unread('old_video_thumb'),
}

type Kept = NonNullable<Values<typeof keptMediaShape>['old_image']>

/** An edit, or what has been added and is sent again: that names no media, and keeps all. */
export interface Keeping {
  fields: { old_image?: Kept }
}

const none = { files: [], stills: [] }

/** Takes from a record the media that an edit no longer names. An edit without that list leaves them alone. */
export function keepMedia(context: SignedInContext & Keeping, kind: ContentKind, itemId: string) {
  const { old_image: kept } = context.fields
  if (!kept) return
  const files = staying(context, kind, itemId, kept)
  const { missing } = storedKind(kind).media!
  // Another device may have exchanged all that this one means to keep.
  if (missing && !files.length) throw refuse(missing)
  setMedia(context, kind, itemId, files, none)
}

/** For an item that is deleted. */
export const clearMedia = (storage: Storage, kind: ContentKind, itemId: string) =>
  setMedia(storage, kind, itemId, [], none)

function findMedia(db: Database, kind: ContentKind, itemId: string) {
  const { table, id: key, media } = storedKind(kind)
  const row =
    media &&
    db.get<{ files: string; stills: string }>(
      `SELECT ${media.files} AS files, ${media.stills} AS stills FROM ${table} WHERE ${key} = ?`,
      itemId,
    )
  if (!row) throw noLongerExists()
  return { media, files: namesIn(row.files), stills: namesIn(row.stills) }
}

/** Notes which media people are shown of their own item. The endpoints with which edits begin call it. */
export function noteMediaShown({ db, user }: Context, kind: ContentKind, itemId: string, ownerId: string) {
  if (!user || user.user_id !== ownerId) return
  db.run(
    'INSERT OR IGNORE INTO media_shown (token_hash, kind, item_id, names, shown_at) VALUES (?, ?, ?, ?, ?)',
    hashOf(user.access_token),
    kind,
    itemId,
    JSON.stringify(findMedia(db, kind, itemId).files),
    Date.now(),
  )
}

/**
 * What an item keeps: all that the list names, and what has arrived since this login was last shown the item, which the
 * list can't name. Without a list, everything.
 */
function staying({ db, user, began }: SignedInContext, kind: ContentKind, itemId: string, kept: Kept | undefined) {
  const { files } = findMedia(db, kind, itemId)
  if (!kept) return files
  const shown = db.get<{ names: string }>(
    `SELECT names FROM media_shown WHERE token_hash = ? AND kind = ? AND item_id = ? AND shown_at <= ?
     ORDER BY shown_at DESC LIMIT 1`,
    hashOf(user.access_token),
    kind,
    itemId,
    began,
  )
  const known = shown ? namesIn(shown.names) : files
  const named = kept.flatMap(({ image }) => files.find((name) => basename(name) === image) ?? [])
  return [...named, ...files.filter((name) => !known.includes(name))]
}

const stillName = (video: string) => `thumb-${parse(video).name}.jpg`

function setMedia(
  storage: Storage,
  kind: ContentKind,
  itemId: string,
  kept: readonly string[],
  added: { files: string[]; stills: string[] },
) {
  const { db } = storage
  const { table, id: key, noun, review, reviewsMedia } = storedKind(kind)
  const { media, ...before } = findMedia(db, kind, itemId)
  // An upload that is repeated after a lost answer brings the same files once more.
  const known = new Map(before.files.map((name) => [fileId(name), name]))
  const files = [...new Set([...kept, ...added.files.map((name) => known.get(fileId(name)) ?? name)])]
  const videos = files.filter(isVideo)
  if (added.files.length && files.length > media.most) {
    throw refuse(`A ${noun} can have ${media.most} photos and videos at most.`)
  }
  if (added.files.length && videos.length > most.videos)
    throw refuse(`A ${noun} can have ${most.videos} videos at most.`)

  const allStills = [...before.stills, ...added.stills]
  const stills = videos.flatMap((video) => allStills.find((name) => basename(name) === stillName(video)) ?? [])
  db.run(
    `UPDATE ${table} SET ${media.files} = ?, ${media.stills} = ? WHERE ${key} = ?`,
    JSON.stringify(files),
    JSON.stringify(stills),
    itemId,
  )
  // The first media of a new record are no exchange.
  if (reviewsMedia && before.files.length && JSON.stringify(before.files) !== JSON.stringify(files)) {
    db.run(`UPDATE ${table} SET ${review} = ? WHERE ${key} = ?`, reviewStates.pending, itemId)
  }
  for (const name of [before, added].flatMap((one) => [...one.files, ...one.stills])) {
    if (!files.includes(name) && !stills.includes(name)) removeUpload(storage, name)
  }
}

/** The app finds a video's still by its name, so the n-th still gets that of the n-th video. */
function nameStills({ db, uploads }: Storage, files: readonly Upload[], stills: readonly Upload[]) {
  const videos = files.filter(({ kind }) => kind === 'video')
  return stills.map((still, place) => {
    const video = videos[place]
    if (!video) throw refuse('Each still needs its video.')
    const name = stillName(video.name)
    db.afterCommit(() => renameSync(join(uploads, still.name), join(uploads, name)))
    return name
  })
}

/** The kind that a `post_type` stands for, if its records have media. */
function kindWithMedia(post_type: string) {
  const kind = kindOf('UploadPostType', post_type)
  if (!kind || !storedKinds[kind]?.media) throw refuse('The post type is not valid.')
  return kind
}

export const mediaEndpoints = [
  owner(
    feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD,
    {
      post_id: id,
      post_type: text(10),
      ...keptMediaShape,
      'image[]': list(file('picture', 'video'), most.files),
      'video_thumb[]': list(file('picture'), most.videos),
    },
    (context) => visibleItem(context, kindWithMedia(context.fields.post_type), context.fields.post_id)?.owner,
    (context) => {
      const { post_id, post_type, old_image, 'image[]': files, 'video_thumb[]': stills } = context.fields
      const kind = kindWithMedia(post_type)
      const added = { files: files.map(({ name }) => name), stills: nameStills(context, files, stills) }
      setMedia(context, kind, post_id, staying(context, kind, post_id, old_image), added)
      return answer([], { message: 'Uploaded successfully.' })
    },
  ),
]
