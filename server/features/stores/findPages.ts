import { distanceMiles, findZip } from '../../maps/zipcodes'
import { allOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { hasWords } from '../../storage/searchWords'
import { categoriesOf } from '../business/categories'
import { isOpenTo, type StoredPage } from '../business/pages'

interface Query {
  viewerId?: string
  /** Looked for in the name, the about text and the names of the categories. */
  keyword: string
  /** Where to look. Without a known place, all pages count as near. */
  zipcode: string
  /** How far from there. Without it, anywhere. */
  miles?: number
  /** What else the pages must meet. The query calls the table `shop`, and their owners `user`. */
  where?: Condition[]
}

interface Candidate extends StoredPage {
  about_store: string
  /** A page without a place of its own is where its owner lives. */
  place: string
  /** The later the owner's profile was boosted, the higher. 0 without a boost. */
  turn: number
}

/** The business pages that the viewer may find: boosted profiles first, then the nearest. */
export function findPages(db: Database, { viewerId, keyword, zipcode, miles = Infinity, where = [] }: Query) {
  const [isAsked, ...values] = allOf(isOpenTo(viewerId), ...where)
  const pages = db.all<Candidate>(
    `SELECT shop.*, user.about_store, iif(shop.zipcode = '', user.zipcode, shop.zipcode) AS place,
       coalesce(boost.turn, 0) AS turn
     FROM shop JOIN user USING (user_id)
     LEFT JOIN boost ON boost.kind = 'profile' AND boost.item_id = shop.user_id AND boost.ends_at > ?
     WHERE ${isAsked} ORDER BY shop.created_at DESC, shop.shop_id`,
    new Date(),
    ...values,
  )

  const middle = findZip(zipcode)
  const distanceOf = ({ place }: Candidate) => {
    const there = findZip(place)
    return middle ? (there ? distanceMiles(middle, there) : Infinity) : 0
  }
  const isMeant = (page: Candidate) => {
    const categories = categoriesOf(db, page).map(({ category_name }) => category_name)
    return hasWords(keyword, page.shop_name, page.about_store, ...categories)
  }
  return pages
    .filter((page) => !keyword || isMeant(page))
    .map((page) => ({ page, distance: distanceOf(page) }))
    .filter(({ distance }) => distance <= miles)
    .sort((one, other) => other.page.turn - one.page.turn || compare(one.distance, other.distance))
    .map(({ page }): StoredPage => page)
}

const compare = (one: number, other: number) => (one === other ? 0 : one - other)
