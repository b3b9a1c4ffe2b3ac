import {
  BusinessApi,
  communityApi,
  DEALS_APIS,
  EVENT_APIS,
  feedcategoriesApi,
  jobsApi,
  productApi,
} from '@/core/api/endpoints'
import type { ResponseEnvelope } from '@/core/types'

type Row = Record<string, unknown>

/** Of what was changed, and of a new page, the status alone is promised. */
const changes = new Set<string>([
  BusinessApi.ADD_BUSINESS,
  BusinessApi.EDIT_BUSINESS,
  communityApi.COMMUNITY_EDIT,
  DEALS_APIS.EDIT_DEALS,
  EVENT_APIS.EDIT_EVENT,
  feedcategoriesApi.FEED_EDIT_DATA,
  jobsApi.JOB_EDIT,
  productApi.EDIT_PRODUCT,
])

/** These keep only the media that they name. The local back-end leaves all alone without `old_image`. */
export const keepsOnlyNamed = new Set<string>([
  DEALS_APIS.EDIT_DEALS,
  EVENT_APIS.EDIT_EVENT,
  feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD,
  feedcategoriesApi.FEED_EDIT_DATA,
  productApi.EDIT_PRODUCT,
])

/** Of what was added, these fields. */
const additions: Record<string, string[]> = {
  [DEALS_APIS.ADD_DEALS]: ['deals_id'],
  [EVENT_APIS.ADD_EVENT]: ['event_id'],
  [feedcategoriesApi.FEED_ADD_FEED]: ['story_id'],
  [jobsApi.JOB_ADD]: ['job_id'],
  [productApi.ADD_PRODUCT]: ['product_id', 'sharable_link'],
}

/** The local back-end's own. */
const additionalFields = new Set(['attempt_id', 'audience', 'remembers_attempts'])

/** A post names itself by `story_id`, a job by `job_id`, all else by `id`. A `share_id` is the share's, and no item's. */
function feedRow({ id, story_id, ...row }: Row): Row {
  const share_id = `9${String(id)}`
  if (!row.type) return { ...row, story_id }
  return row.type === '11' ? { ...row, job_id: id, share_id } : { ...row, id, share_id }
}

const isEmptyList = (value: unknown) => Array.isArray(value) && !value.length

/** What has no value is null, whatever it would be otherwise. Only an empty list within the data is an empty text. */
function bare(value: unknown): unknown {
  if (value === '' || isEmptyList(value)) return null
  if (Array.isArray(value)) return value.map(bare)
  if (typeof value !== 'object' || value === null) return value
  const promised = Object.entries(value).filter(([name]) => !additionalFields.has(name))
  return Object.fromEntries(
    promised.map(([name, field]) => [name, name !== 'data' && isEmptyList(field) ? '' : bare(field)]),
  )
}

/**
 * An answer as an existing marketplace server may give it, which promises less than the local back-end gives. `path` is that
 * of the endpoint table.
 */
export function leanAnswer(path: string, answer: ResponseEnvelope): ResponseEnvelope {
  const { status, data, message } = answer
  if (!status) return answer
  if (changes.has(path)) return { status, data: null }
  const names = additions[path]
  if (names) return { status, data: Object.fromEntries(names.map((name) => [name, (data as Row)[name]])) }
  if (path === feedcategoriesApi.FEED_FETCH_FEED)
    return bare({ ...answer, data: (data as Row[]).map(feedRow) }) as ResponseEnvelope
  // Nothing was found.
  if (/List$|getStory/.test(path) && Array.isArray(data) && !data.length && !message)
    return { status: false } as ResponseEnvelope
  return bare(answer) as ResponseEnvelope
}
