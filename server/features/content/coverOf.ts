import type { ContentKind } from '@/features/content/kinds'
import { isVideo } from '@/toolkit/rules/media'
import type { Database } from '../../storage/database'
import { storedKind } from './kinds'

/** The name of the picture that stands for an item: its first medium, or the still if that is a video. */
export function coverOf(db: Database, kind: ContentKind, itemId: string) {
  const { table, id, media } = storedKind(kind)
  if (!media) return ''
  const cover = db.get<{ file: string | null; still: string | null }>(
    `SELECT ${media.files} ->> 0 AS file, ${media.stills} ->> 0 AS still FROM ${table} WHERE ${id} = ?`,
    itemId,
  )
  return (isVideo(cover?.file ?? '') ? cover?.still : cover?.file) ?? ''
}
