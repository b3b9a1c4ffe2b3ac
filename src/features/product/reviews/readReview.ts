import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { parseJSONList } from '@/toolkit/rules/json'
import { mediaAddress, type Media } from '@/toolkit/rules/media'
import type { ReviewRecord } from '../types'

export type Review = ReturnType<typeof readReview>

/** A review as the server sends it, as a plain record. */
export function readReview({ id, user_id, username, profile, rating, images, path, ...written }: ReviewRecord) {
  const photos = parseJSONList<{ image?: string } | null>(images).flatMap((photo): Media[] =>
    photo?.image ? [{ uri: path + photo.image, video: false }] : [],
  )

  return {
    id,
    user_id,
    name: String(username ?? ''),
    picture: profile && mediaAddress(profile),
    /** 0 if none were given. */
    stars: Number(rating) || 0,
    photos,
    text: String(written.description ?? ''),
    day: toLocalFromUtc(written.created_at, 'MMM DD YYYY'),
  }
}
