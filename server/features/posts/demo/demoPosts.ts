import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { processHtml } from '@/toolkit/rules/processHtml'
import { productPhotos } from '../../../photos'
import { demoVideo } from '../../../photos/demoVideo'
import type { Database } from '../../../storage/database'
import type { Seed } from '../../../storage/seed'
import { ago, day, fromNow, hour, minute, timeOf } from '../../../time'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { communities, demoCommunities } from '../../communities/demoCommunities'
import { reviewStates, storedKind } from '../../content/kinds'
import { scheduleFrom } from '../../content/schedule'
import { setSaved } from '../../content/saved'
import { demoDeals } from '../../deals/demo/demoDeals'
import { demoEvents } from '../../events/demo/demoEvents'
import { demoJobs } from '../../jobs/demo/demoJobs'
import { demoProducts, idOfThing } from '../../product/demo/demoProducts'
import { setShares } from '../../sharing/shares'
import { likeItem } from '../marks'
import { insertPost, type PostFields } from '../posts'
import { postTypes, seededPostTypes } from '../write/postTypes'
import type { DemoPost, Opens, Said } from './demoPost'
import { earlier } from './earlier'
import { thisWeek } from './thisWeek'

const firstId = 30_001
const firstCommentId = 31_001

const demoPostList = [...thisWeek, ...earlier]

/** The post_id of a demo post. */
export function idOfPost(title: string) {
  const place = demoPostList.findIndex((post) => post.title === title)
  return demoPostList[place]?.id ?? String(firstId + place)
}

/** Those of Theo that others don't see, or not yet. */
export const theosPosts = {
  pending: { id: '30901', title: 'Studio sale on the first Sunday of the month' },
  rejected: { id: '30902', title: 'CHEAP POTS, CALL NOW' },
  scheduled: { id: '30903', title: 'Mugs for cold hands' },
  forMakers: { id: '30904', title: 'Witness cones to spare, for makers only' },
}

/** The author's thing of that name. Of an event's dates, it is the next one. */
function thingNamed(db: Database, kind: 'event' | 'deal' | 'job', name: string, user_id: string) {
  const { table, id, owner, title } = storedKind(kind)
  const order = kind === 'event' ? 'ends_at < ?, starts_at' : 'created_at < ?'
  const found = db.get<{ id: string }>(
    `SELECT ${id} AS id FROM ${table} WHERE ${title} = ? AND ${owner} = ? ORDER BY ${order}`,
    name,
    user_id,
    new Date(),
  )
  if (!found) throw new Error(`The author of a demo post has no ${kind} "${name}".`)
  return { tag_kind: kind, tag_id: found.id }
}

const typeFields = ({ type_id, buttons }: (typeof postTypes)[keyof typeof postTypes]): Partial<PostFields> => ({
  post_type_id: type_id,
  button_id: buttons[0]?.button_id ?? '0',
})

/** What stands in a post's columns for the thing that its button opens. */
function tagColumns(db: Database, opens: Opens | undefined, user_id: string): Partial<PostFields> {
  if (!opens) return {}
  if (opens === 'store') return { tag_kind: 'profile', tag_id: user_id, ...typeFields(postTypes.store) }
  if ('link' in opens) return { link: opens.link, ...typeFields(opens.news ? postTypes.news : postTypes.website) }
  if ('product' in opens) {
    return { tag_kind: 'product', tag_id: idOfThing(opens.product), ...typeFields(postTypes.product) }
  }
  if ('event' in opens) return { ...thingNamed(db, 'event', opens.event, user_id), ...typeFields(postTypes.event) }
  if ('deal' in opens) return { ...thingNamed(db, 'deal', opens.deal, user_id), ...typeFields(postTypes.deal) }
  return { ...thingNamed(db, 'job', opens.job, user_id), ...typeFields(postTypes.job) }
}

let nextComment = firstCommentId

/** The comments spread over the time since the post, or over its first two days. */
function plantThread(db: Database, post_id: string, posted: number, thread: Said[]) {
  const all = thread.flatMap(([who, text, ...answers]) => [[who, text], ...answers]).length
  const pause = Math.min(Date.now() - posted, 2 * day) / (all + 1)
  let time = posted
  const say = (who: Neighbour, text: string, parent_id: string | null) => {
    const comment_id = String(nextComment++)
    db.insert('comment', {
      comment_id,
      kind: 'post',
      item_id: post_id,
      parent_id,
      user_id: people[who].user_id,
      text,
      // Ben is new: what he writes waits for the reviewer.
      status: who === 'ben' ? '0' : '1',
      created_at: new Date((time += pause)),
    })
    return comment_id
  }
  for (const [who, text, ...answers] of thread) {
    const parent = say(who, text, null)
    for (const [other, answer] of answers) say(other, answer, parent)
  }
}

/** Everybody but Ben, who has only just moved here. */
const likers = Object.keys(people).filter((name) => name !== 'ben') as Neighbour[]

function plantPost(db: Database, post: DemoPost, place: number) {
  const { author, hoursAgo, title, text, pictures = [], hasVideo, opens, keywords = '', likes = 0, shares } = post
  const { user_id, zipcode } = people[author]
  const post_id = idOfPost(title)
  const created_at = ago(hoursAgo * hour - ((place * 7) % 40) * minute)
  insertPost(db, {
    post_id,
    user_id,
    zipcode,
    title: processHtml(title),
    caption: text ? processHtml(text) : '',
    tags: keywords,
    media: JSON.stringify([...(hasVideo ? [demoVideo.file] : []), ...pictures]),
    video_thumbs: JSON.stringify(hasVideo ? [demoVideo.still] : []),
    created_at,
    ...tagColumns(db, opens, user_id),
  })
  const others = likers.filter((name) => name !== author)
  for (let turn = 0; turn < likes; turn++) {
    likeItem(db, { kind: 'post', id: post_id }, people[others[(place * 5 + turn) % others.length]!].user_id)
  }
  if (shares) db.insert('feed_share', { kind: 'post', item_id: post_id, times: shares })
  plantThread(db, post_id, timeOf(created_at), post.thread ?? [])
}

function plantTheos(db: Database) {
  const { user_id, zipcode } = people.theo
  const { pending, rejected, scheduled, forMakers } = theosPosts
  const add = ({ id, title }: { id: string; title: string }, more: Partial<PostFields>) =>
    insertPost(db, { post_id: id, user_id, zipcode, created_at: ago(2 * day), title: processHtml(title), ...more })

  add(pending, { post_status: reviewStates.pending, media: JSON.stringify(productPhotos['noodle-bowls'].files) })
  add(rejected, { post_status: reviewStates.rejected })
  add(forMakers, { caption: processHtml('A full box of cone 6. First come, first fired.') })
  setShares(db, { kind: 'post', id: forMakers.id }, [communities.makers.id], true)

  const timezone = 'America/New_York'
  const schedule_date = toLocalFromUtc(fromNow(6 * day), 'YYYY-MM-DD', timezone)
  const schedule = scheduleFrom({ is_schedule: true, schedule_date, schedule_time: '08:00', timezone }, ago(day))
  add(scheduled, { ...schedule, media: JSON.stringify(productPhotos['honey-jar'].files) })
}

export const demoPosts: Seed = {
  name: 'posts',
  after: [demoProducts, demoEvents, demoDeals, demoJobs, demoCommunities, seededPostTypes],
  plant(db) {
    nextComment = firstCommentId
    demoPostList.forEach((post, place) => plantPost(db, post, place))
    plantTheos(db)

    const amara = people.amara.user_id
    for (const title of [
      'Found in a second-hand cookbook',
      'A glaze that stays where you put it',
      'There is an owl in the church tower',
    ]) {
      setSaved(db, { kind: 'post', id: idOfPost(title) }, amara, true)
    }
    // Whoever has done something with a post has seen it.
    db.run(`
      INSERT INTO post_view (post_id, user_id)
      SELECT seen.post_id, seen.user_id FROM (
        SELECT post_id, user_id FROM saved_post
        UNION SELECT item_id, user_id FROM feed_like WHERE kind = 'post'
        UNION SELECT item_id, user_id FROM comment WHERE kind = 'post'
      ) AS seen JOIN post USING (post_id) WHERE seen.user_id <> post.user_id`)
  },
}
