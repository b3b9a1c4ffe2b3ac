/*
 * Finds the products, events, deals and jobs that a post can tag, and shapes them for the form.
 * `things` runs one query for any of the four kinds, and the small choice functions turn its rows
 * into the form's field names. The lists go through `ownThings`, which adds the owner and the
 * conditions for being live, while `tagDetails` looks up one stored tag by its id alone.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import type {
  DealChoice,
  EventChoice,
  JobChoice,
  ProductChoice,
  StoryToEdit,
  TaggableKind,
} from '@/features/posts/write/types'
import { signedIn } from '../../../api/endpoints'
import { allOf, type Condition } from '../../../storage/conditions'
import type { Database } from '../../../storage/database'
import { isPublished } from '../../content/canSee'
import { reviewStates, storedKind } from '../../content/kinds'
import { mediaFields } from '../../content/media'
import type { StoredPost } from '../posts'

/**
 * A row of the query in `things`. The names have to match the aliases there and in `columns`.
 */
interface Thing {
  id: string
  name: string
  /**
   * JSON text of a list. A job has a single logo, so `columns` wraps it into a list of one.
   */
  files: string
  stills: string
}

/** What a post can tag it by, beside what `storedKinds` names. */
const columns: Record<TaggableKind, string> = {
  product: 'media AS files, video_thumbs AS stills',
  event: 'media AS files, video_thumbs AS stills',
  deal: 'media AS files, video_thumbs AS stills',
  job: `iif(company_logo = '', '[]', json_array(company_logo)) AS files, '[]' AS stills`,
}

/**
 * A condition is SQL text followed by the values of its placeholders. The text goes into the
 * statement as it is, so what a caller sends belongs in the values.
 */
function things(db: Database, kind: TaggableKind, [where, ...values]: Condition) {
  // A kind without a column for deletion gets NULL in its place, and `NULL IS NULL` lets all its
  // rows through.
  const { table, id, title, deleted = 'NULL' } = storedKind(kind)
  return db.all<Thing>(
    `SELECT ${id} AS id, ${title} AS name, ${columns[kind]} FROM ${table}
     WHERE ${deleted} IS NULL AND ${where} ORDER BY created_at DESC, ${id}`,
    ...values,
  )
}

/** Beyond being published: not sold, over or cancelled. */
const isOn: Record<TaggableKind, () => Condition[]> = {
  product: () => [['product_status = ?', reviewStates.approved]],
  // These are functions so that `new Date()` is taken at each request and not once at start. An
  // event that has yet to begin is listed, whereas a deal has to be running.
  event: () => [['state = ? AND ends_at > ?', reviewStates.approved, new Date()]],
  deal: () => [
    ['deals_status = ?', reviewStates.approved],
    ['? BETWEEN starts_at AND ends_at', new Date()],
  ],
  job: () => [['admin_status = ?', reviewStates.approved]],
}

const ownThings = (db: Database, kind: TaggableKind, userId: string) =>
  things(db, kind, allOf([`${storedKind(kind).owner} = ?`, userId], isPublished(kind), ...isOn[kind]()))

const coverOf = ({ files, stills }: Thing) => {
  const { path_images, video_thumb } = mediaFields(files, stills)
  return { image: path_images[0] ?? '', video_thumb }
}

const productChoice = (thing: Thing): ProductChoice => {
  const { image, video_thumb } = coverOf(thing)
  return { product_id: thing.id, Product_name: thing.name, image, image_thumb: image, video_thumb }
}
const eventChoice = (thing: Thing): EventChoice => ({ event_id: thing.id, event_name: thing.name, ...coverOf(thing) })
const dealChoice = (thing: Thing): DealChoice => ({ deals_id: thing.id, deals_name: thing.name, ...coverOf(thing) })
/**
 * The logo arrives as the cover image, since `columns` hands it over as the one file.
 */
const jobChoice = (thing: Thing): JobChoice => ({ id: thing.id, title: thing.name, company_logo: coverOf(thing).image })

/** The tagged thing as the lists have it, for the post's edit. */
export function tagDetails(db: Database, { tag_kind, tag_id }: StoredPost) {
  const none = { productDetail: null, eventDetail: null, dealsDetail: null, jobDetail: null, company_logo: '' }
  // Catches a post without a tag and one tagged with a profile, as neither kind is a key of
  // `columns`. The cast below depends on it.
  if (!(tag_kind in columns)) return none
  const kind = tag_kind as TaggableKind
  // No test for being live here: an event that is over still shows when its post is edited. A
  // deleted one is not found, which gives `none`.
  const [thing] = things(db, kind, [`${storedKind(kind).id} = ?`, tag_id])
  if (!thing) return none
  return {
    ...none,
    ...(kind === 'product' && { productDetail: productChoice(thing) }),
    ...(kind === 'event' && { eventDetail: eventChoice(thing) }),
    ...(kind === 'deal' && { dealsDetail: dealChoice(thing) }),
    ...(kind === 'job' && {
      jobDetail: { job_id: thing.id, job_name: thing.name },
      company_logo: coverOf(thing).image,
    }),
  } satisfies Partial<StoryToEdit>
}

/** The lists hold what is live of the caller's own things. */
export const taggableEndpoints = [
  signedIn(feedcategoriesApi.FEED_PRODUCT_LIST, {}, ({ db, user }) =>
    ownThings(db, 'product', user.user_id).map(productChoice),
  ),
  signedIn(feedcategoriesApi.FEED_EVENTS_LIST, {}, ({ db, user }) =>
    ownThings(db, 'event', user.user_id).map(eventChoice),
  ),
  signedIn(feedcategoriesApi.FEED_DEALS_LIST, {}, ({ db, user }) =>
    ownThings(db, 'deal', user.user_id).map(dealChoice),
  ),
  signedIn(feedcategoriesApi.FEED_JOB_LIST, {}, ({ db, user }) => ownThings(db, 'job', user.user_id).map(jobChoice)),
]
