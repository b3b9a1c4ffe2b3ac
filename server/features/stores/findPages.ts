import type { ShopRecord } from '@/features/people/types'
import { distanceMiles, findZip } from '../../maps/zipcodes'
import { allOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { hasWords } from '../../storage/searchWords'
import { isOpenTo, type StoredPage } from '../business/pages'
import { shopRow } from '../business/shopRow'

interface Query {
  viewerId?: string
  /** Looked for in the page's name and its owner's, the about text and the names of the categories. */
  keyword: string
  /** Where to look. Without a known place, all pages count as near. */
  zipcode: string
  /** How far from there. Without it, anywhere. */
  miles?: number
  /** What else the pages must meet. The query calls the table `shop`, and their owners `user`. */
  where?: Condition[]
  limit: number
  offset: number
}

/** What decides on a page and its rank. */
interface Candidate {
  shop_id: string
  /** A page without a place of its own is where its owner lives. */
  place: string
  /** The later the owner's profile was boosted, the higher. 0 without a boost. */
  turn: number
  /** What the keyword is looked for in. */
  words: string
}

const searched = `shop_name || ' ' || first_name || ' ' || about_store || ' ' || (
  SELECT coalesce(group_concat(category_name, ' '), '') FROM shop_category AS category
  WHERE instr(',' || shop.category_id || ',', ',' || category.category_id || ',') > 0)`

/** The business pages that the viewer may find: boosted profiles first, then the nearest. */
export function findPages(db: Database, query: Query): ShopRecord[] {
  const { viewerId, keyword, zipcode, miles = Infinity, where = [], limit, offset } = query
  const [isAsked, ...values] = allOf(isOpenTo(viewerId), ...where)
  const candidates = db.all<Candidate>(
    `SELECT shop_id, iif(shop.zipcode = '', user.zipcode, shop.zipcode) AS place, coalesce(boost.turn, 0) AS turn,
       ${keyword ? searched : "''"} AS words
     FROM shop JOIN user USING (user_id)
     LEFT JOIN boost ON boost.kind = 'profile' AND boost.item_id = shop.user_id AND boost.ends_at > ?
     WHERE ${isAsked} ORDER BY shop.created_at DESC, shop_id`,
    new Date(),
    ...values,
  )

  const middle = findZip(zipcode)
  const distanceOf = ({ place }: Candidate) => {
    const there = findZip(place)
    return middle ? (there ? distanceMiles(middle, there) : Infinity) : 0
  }
  return candidates
    .filter(({ words }) => !keyword || hasWords(keyword, words))
    .map((page) => ({ ...page, distance: distanceOf(page) }))
    .filter(({ distance }) => distance <= miles)
    .sort((one, other) => other.turn - one.turn || compare(one.distance, other.distance))
    .slice(offset, offset + limit)
    .flatMap(({ shop_id }) => db.get<StoredPage>('SELECT * FROM shop WHERE shop_id = ?', shop_id) ?? [])
    .map((page) => shopRow(db, page, viewerId))
}

const compare = (one: number, other: number) => (one === other ? 0 : one - other)
