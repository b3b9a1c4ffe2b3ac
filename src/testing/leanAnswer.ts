import { DEALS_APIS, EVENT_APIS, feedcategoriesApi, productApi } from '@/core/api/endpoints'
import type { ResponseEnvelope } from '@/core/types'
import { asPromised } from '../../server/promise/asPromised'

type Row = Record<string, unknown>

/** These keep only the media that they name. The local back-end leaves all alone without `old_image`. */
export const keepsOnlyNamed = new Set<string>([
  DEALS_APIS.EDIT_DEALS,
  EVENT_APIS.EDIT_EVENT,
  feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD,
  feedcategoriesApi.FEED_EDIT_DATA,
  productApi.EDIT_PRODUCT,
])

/** A post names itself by `story_id`, a job by `job_id`, all else by `id`. A `share_id` is the share's, and no item's. */
function feedRow({ id, story_id, ...row }: Row): Row {
  const share_id = `9${String(id)}`
  if (!row.type) return { ...row, story_id }
  return row.type === '11' ? { ...row, job_id: id, share_id } : { ...row, id, share_id }
}

const isEmptyList = (value: unknown) => Array.isArray(value) && !value.length

/**
 * What has no value is null, whatever it would be otherwise. Only an empty list within the data is an empty text. Ids, codes and
 * counts are numbers.
 */
function bare(value: unknown): unknown {
  if (typeof value === 'string' && /^(0|[1-9]\d{0,8})$/.test(value)) return Number(value)
  if (value === '' || isEmptyList(value)) return null
  if (Array.isArray(value)) return value.map(bare)
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, name !== 'data' && isEmptyList(field) ? '' : bare(field)]),
  )
}

/**
 * An answer of the local back-end as an existing marketplace server may give it: without what only ours says, with nothing in
 * place of empty values, and without a word where it has found nothing.
 */
export function leanAnswer(path: string, full: ResponseEnvelope): ResponseEnvelope {
  if (!full.status) return full
  const answer = asPromised(path, full, {})
  const { data, message } = answer
  if (path === feedcategoriesApi.FEED_FETCH_FEED)
    return bare({ ...answer, data: (data as Row[]).map(feedRow) }) as ResponseEnvelope
  // Nothing was found.
  if (/List$|getStory/.test(path) && Array.isArray(data) && !data.length && !message)
    return { status: false } as ResponseEnvelope
  return bare(answer) as ResponseEnvelope
}
