/*
 * Plants the inquiries that Theo finds in his list from the start. Each entry names its subject by
 * kind and title, and idOfThing turns these into the id under which another seed has stored it.
 * The rows are built by the same inquiryRow that the endpoint uses, so a subject must belong to
 * Theo here too, and its name and picture are read from the database. That is why the seeds of
 * pages, products, posts, events and deals come first.
 */
import { InquirySourceType } from '@/features/business/rules/inquiries'
import type { InquiryStatus } from '@/features/business/types'
import type { ContentKind } from '@/features/content/kinds'
import type { Database } from '../../../storage/database'
import type { Seed } from '../../../storage/seed'
import { ago, hour } from '../../../time'
import { emailOf, people, type Neighbour } from '../../accounts/demoPeople'
import { storedKind } from '../../content/kinds'
import { demoDeals } from '../../deals/demo/demoDeals'
import { demoEvents } from '../../events/demo/demoEvents'
import { demoPosts } from '../../posts/demo/demoPosts'
import { demoProducts } from '../../product/demo/demoProducts'
import { inquiryRow } from '../inquiries'
import { demoPages } from './demoPages'

interface DemoInquiry {
  from: Neighbour
  about: [source: keyof typeof InquirySourceType, kind: ContentKind, title: string]
  text: string
  phone_no?: string
  status: InquiryStatus
  /**
   * Settles the place in the seller's list, newest first: Walter's 4 stands before Ingrid's 9, and
   * Grace's 52 comes last.
   */
  hoursAgo: number
}

/** What the neighbours want to know of Theo. */
const inquiries: DemoInquiry[] = [
  {
    from: 'ingrid',
    about: ['ProductDetail', 'product', 'Hand-thrown stoneware teapot'],
    text: 'Could you make the same one with a handle on the side? My wrist would thank you.',
    phone_no: '973-555-0161',
    status: '0',
    hoursAgo: 9,
  },
  {
    from: 'lucia',
    about: ['Profile', 'profile', people.theo.first_name],
    text: 'I need forty small bowls for the bakery by the end of next month. Is that something you do?',
    phone_no: '973-555-0118',
    status: '2',
    hoursAgo: 30,
  },
  {
    from: 'grace',
    about: ['EventDetail', 'event', 'We open the kiln'],
    text: 'Is there a step at the garage door? My mother comes in a wheelchair.',
    status: '0',
    hoursAgo: 52,
  },
  {
    from: 'hannah',
    about: ['DealDetail', 'deal', 'Throw your first bowl'],
    text: 'May two of us share one wheel, and one voucher?',
    phone_no: '908-555-0127',
    status: '1',
    hoursAgo: 40,
  },
  {
    from: 'walter',
    about: ['Post', 'post', 'The kiln is open, and nothing cracked'],
    text: 'What do you do with the ash that is left over? My roses would take it.',
    status: '1',
    hoursAgo: 4,
  },
]

/**
 * Table and column names can't be bound as parameters, so they come from storedKind, and only the
 * values are bound. A title that nothing of Theo's has makes this throw, so a misspelt entry stops
 * the planting.
 */
const idOfThing = (db: Database, kind: ContentKind, name: string) => {
  const { table, id, owner, title } = storedKind(kind)
  const sql = `SELECT ${id} AS id FROM ${table} WHERE ${owner} = ? AND ${title} = ?`
  return db.get<{ id: string }>(sql, people.theo.user_id, name)!.id
}

export const demoInquiries: Seed = {
  name: 'inquiries',
  after: [demoPages, demoProducts, demoPosts, demoEvents, demoDeals],
  plant(db) {
    for (const { from, about, text, phone_no = '', status, hoursAgo } of inquiries) {
      const [source, kind, title] = about
      const { user_id, first_name: name } = people[from]
      // The account's first_name holds the whole name, which an inquiry keeps in two columns. A
      // third word would be dropped.
      const [first_name = '', last_name = ''] = name.split(' ')
      const row = inquiryRow(db, {
        seller_id: people.theo.user_id,
        user_id,
        first_name,
        last_name,
        email: emailOf(from),
        phone_no,
        inquiry: text,
        type: InquirySourceType[source],
        type_id: idOfThing(db, kind, title),
      })
      // The row already carries the present time as created_at, so the earlier time has to come
      // after the spread to win.
      db.insert('inquiry', { ...row, status, created_at: ago(hoursAgo * hour) })
    }
  },
}
