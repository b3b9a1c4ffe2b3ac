import { existsSync, readFileSync, renameSync } from 'node:fs'
import { basename, join, parse } from 'node:path'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { kindOf, type ContentKind } from '@/features/content/kinds'
import { isVideo } from '@/toolkit/rules/media'
import { answer, refuse } from '../../api/answers'
import { noLongerExists, owner } from '../../api/endpoints'
import { file, id, json, list, record, text } from '../../api/fields'
import { removeUpload, type Upload } from '../../api/uploads'
import { uploadAddress } from '../../http/files'
import type { Resources } from '../../resources'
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

/**
 * The field `old_image`, for the endpoints that save a record: hand it to `keepMedia`. They need no `old_video_thumb`,
 * as a still stays and goes with its video.
 */
export const keptMedia = json(list(record({ image: text(200) }), 50)).clearable([])

type Kept = NonNullable<ReturnType<typeof keptMedia.read>>

/** Takes from a record the media that an edit no longer names. An edit without that list leaves them alone. */
export function keepMedia(storage: Storage, kind: ContentKind, itemId: string, kept: Kept | undefined) {
  if (kept) setMedia(storage, kind, itemId, kept, { files: [], stills: [] })
}

const stillName = (video: string) => `thumb-${parse(video).name}.jpg`

/** An upload that is repeated after a lost answer brings the same files under new names. */
function areSame({ uploads }: Storage, files: string[], others: string[]) {
  const contentOf = (name = '') => existsSync(join(uploads, name)) && readFileSync(join(uploads, name))
  const isSame = (name: string, place: number) => {
    if (name === others[place]) return true
    const [one, other] = [contentOf(name), contentOf(others[place])]
    return one && other && one.equals(other)
  }
  return files.length === others.length && files.every(isSame)
}

function setMedia(
  storage: Storage,
  kind: ContentKind,
  itemId: string,
  kept: Kept,
  added: { files: string[]; stills: string[] },
) {
  const { db } = storage
  const { table, id: key, media, noun, review, reviewsMedia } = storedKind(kind)
  const row =
    media &&
    db.get<{ files: string; stills: string }>(
      `SELECT ${media.files} AS files, ${media.stills} AS stills FROM ${table} WHERE ${key} = ?`,
      itemId,
    )
  if (!row) throw noLongerExists()

  const before = { files: namesIn(row.files), stills: namesIn(row.stills) }
  const keptFiles = kept.flatMap(({ image }) => before.files.find((name) => basename(name) === image) ?? [])
  const files = [...new Set(keptFiles), ...added.files]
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
  if (reviewsMedia && before.files.length && !areSame(storage, before.files, files)) {
    db.run(`UPDATE ${table} SET ${review} = ? WHERE ${key} = ?`, reviewStates.pending, itemId)
  }
  for (const name of [...before.files, ...before.stills]) {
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
      old_image: keptMedia,
      'image[]': list(file('picture', 'video'), most.files),
      'video_thumb[]': list(file('picture'), most.videos),
    },
    (context) => visibleItem(context, kindWithMedia(context.fields.post_type), context.fields.post_id)?.owner,
    // It says all that the record is to hold, so sending it again doubles nothing.
    (context) => {
      const { post_id, post_type, old_image = [], 'image[]': files, 'video_thumb[]': stills } = context.fields
      const added = { files: files.map(({ name }) => name), stills: nameStills(context, files, stills) }
      setMedia(context, kindWithMedia(post_type), post_id, old_image, added)
      return answer([], { message: 'Uploaded successfully.' })
    },
  ),
]
