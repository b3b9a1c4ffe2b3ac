/*
 * Takes inquiries to a seller, lists them for that seller and lets the seller set their status. A
 * sent inquiry passes the form's rules, then the check that the seller exists, then thingOf, which
 * finds its subject and copies name and picture into the row. From then on the row stands by
 * itself, so the list needs no look at products or posts. Nothing is stored, and nobody told,
 * before all the checks have passed.
 */
import { contactUsApi, InquiryApi } from '@/core/api/endpoints'
import {
  inquiryLimits,
  inquiryRules,
  InquirySourceType,
  senderName,
  type InquiryDraft,
} from '@/features/business/rules/inquiries'
import type { InquiryRecord } from '@/features/business/types'
import type { ContentKind } from '@/features/content/kinds'
import { done } from '../../api/answers'
import { check } from '../../api/check'
import { noLongerExists, owner, signedIn, type SignedInContext } from '../../api/endpoints'
import { pickShape, type Values } from '../../api/field'
import { choice, exactText, id, text, unread } from '../../api/fields'
import { copyUpload } from '../../api/uploads'
import { uploadAddress } from '../../http/files'
import { timestamp, type Database } from '../../storage/database'
import { coverOf } from '../content/coverOf'
import { findItem } from '../content/kinds'
import { notify } from '../notifications/notifications'
import { creating } from '../payments/paying'
import { requireAccount } from '../people/publicUser'
import { pageOf } from './pages'

const { ProductDetail, Profile, Post, EventDetail, DealDetail } = InquirySourceType

/** What an inquiry can be about, by its code, and what the seller reads there. */
const things: Record<string, { kind: ContentKind; type: string }> = {
  [ProductDetail]: { kind: 'product', type: 'Product' },
  [Profile]: { kind: 'profile', type: 'Profile' },
  [Post]: { kind: 'post', type: 'Post' },
  [EventDetail]: { kind: 'event', type: 'Event' },
  [DealDetail]: { kind: 'deal', type: 'Deal' },
}

/** The seller's thing as it is now: only they read its name, so it may be one that the sender can't see any more. */
function thingOf(db: Database, seller_id: string, code: string, itemId: string) {
  // An empty code has no entry here. Such an inquiry is about nothing, and its type_id isn't
  // looked at.
  const thing = things[code]
  if (!thing) return { type: '', product_name: '', image: '' }
  const { kind, type } = thing
  const item = findItem(db, kind, itemId)
  // A missing item has no owner and so fails the same comparison as one that belongs to somebody
  // else. Both get the same answer.
  if (item?.owner !== seller_id) throw noLongerExists()
  if (kind !== 'profile') return { type, product_name: item.title, image: coverOf(db, kind, itemId) }

  // An inquiry about a profile shows the business page if there is one, and the person otherwise.
  // A page without a picture stores an empty string, which is why || and not ?? falls back to the
  // person's.
  const page = pageOf(db, seller_id)
  const person = db.get<{ profile: string }>('SELECT profile FROM user WHERE user_id = ?', seller_id)
  return { type, product_name: page?.shop_name ?? item.title, image: page?.profile || (person?.profile ?? '') }
}

interface NewInquiry extends InquiryDraft {
  seller_id: string
  /** Who asks. */
  user_id: string
  /** The code and the id of what it is about. */
  type: string
  /**
   * Empty when the inquiry is about nothing in particular.
   */
  type_id: string
}

/** The row of an inquiry, with the name and the picture of what it is about. */
export const inquiryRow = (db: Database, { type: code, type_id, ...inquiry }: NewInquiry) => ({
  ...inquiry,
  ...thingOf(db, inquiry.seller_id, code, type_id),
  inquiry_id: db.newId(),
  created_at: timestamp(),
})

/**
 * A field left out becomes empty instead of failing here, so inquiryRules gets to judge it.
 */
const words = (name: keyof InquiryDraft) => exactText(inquiryLimits[name]).or('')

/**
 * '0' is the state in which the sender can still change an inquiry, as openInquiry looks for no
 * other.
 */
const statuses = ['0', '1', '2'] as const

const written = {
  first_name: words('first_name'),
  last_name: words('last_name'),
  email: words('email'),
  phone_no: words('phone_no'),
  inquiry: words('inquiry'),
  seller_id: id,
  type: choice(...Object.values(InquirySourceType)).or(''),
  type_id: id.or(''),
}

/** What somebody has sent in these words, unless the seller has dealt with it by now. */
const openInquiry = ({ db, user }: SignedInContext, { seller_id, inquiry }: Values<typeof written>) =>
  db.get<{ inquiry_id: string }>(
    `SELECT inquiry_id FROM inquiry WHERE user_id = ? AND seller_id = ? AND inquiry = ? AND status = '0'
     ORDER BY created_at DESC, rowid DESC`,
    user.user_id,
    seller_id,
    inquiry,
  )

const sent = () => done('Inquiry added successfully.')

/**
 * In the list, an empty filter fits every status because '' is itself in the IN list, and an empty
 * keyword is found in every name. Equal times fall back to rowid, so the later row still comes
 * first.
 */
export const inquiryEndpoints = [
  creating(
    contactUsApi.ADD_CONTACT_US,
    written,
    (context) => {
      const { db, outbox, user } = context
      const fields = pickShape(written, context.fields)
      check(inquiryRules(fields))
      requireAccount(db, fields.seller_id)
      const row = inquiryRow(db, { ...fields, user_id: user.user_id })
      // The inquiry gets its own copy of the picture. It outlasts the deletion of its subject, and
      // removing it when the seller leaves doesn't touch the original.
      db.insert('inquiry', { ...row, image: copyUpload(context, row.image) })
      // For the teapot this adds “about” and its title. With an empty name it stays empty, and the
      // sentence ends after “inquiry”.
      const about = row.product_name && ` about “${row.product_name}”`
      notify(db, outbox, fields.seller_id, {
        title: 'New inquiry',
        body: `${senderName(row)} has sent you an inquiry${about}.`,
        data: { type: 'INQUIRY' },
        email: true,
      })
      return sent()
    },
    (context, { asked }) => ({
      words: 'Your inquiry has been sent.',
      // Changed before its sender knew that it had arrived, it stays one inquiry.
      replace(add) {
        // Searched by the words of the earlier attempt, since these are what the row still holds.
        const open = openInquiry(context, asked)
        // The two are split off because the row's type is a word such as 'Product' and not the
        // code that was sent.
        const { seller_id, type: _, type_id: __, ...words } = pickShape(written, context.fields)
        // Once the seller has dealt with it, or if the new words go to another seller, it counts
        // as a new inquiry.
        if (!open || seller_id !== asked.seller_id) return add()
        check(inquiryRules(words))
        // Only the row changes: the seller was told on the first attempt and isn't told again.
        context.db.update('inquiry', open, words)
        return sent()
      },
    }),
  ),

  signedIn(
    InquiryApi.GET_ALL_INQUIRY,
    { keyword: text(200).or(''), filter: choice(...statuses).or('') },
    ({ db, fields: { keyword, filter }, user }) =>
      db
        .all<Omit<InquiryRecord, 'date'>>(
          `SELECT inquiry_id AS id, first_name, last_name, phone_no, email, inquiry, type, product_name, image, created_at, status
           FROM inquiry WHERE seller_id = ?1 AND ?2 IN ('', status)
             AND instr(lower(first_name || ' ' || last_name), lower(?3))
           ORDER BY created_at DESC, rowid DESC LIMIT 500`,
          user.user_id,
          filter,
          keyword,
        )
        .map((row) => ({ ...row, image: uploadAddress(row.image), date: row.created_at })),
  ),

  owner(
    InquiryApi.INQUIRY_STATUS_UPDATE,
    {
      id,
      status: choice(...statuses),
      // The inquiry's own text.
      ...unread('comment'),
    },
    ({ db, fields }) =>
      db.get<{ seller_id: string }>('SELECT seller_id FROM inquiry WHERE inquiry_id = ?', fields.id)?.seller_id,
    ({ db, fields }) => {
      // Reached only by the seller whose id the lookup above returns. An unknown inquiry yields no
      // owner.
      db.update('inquiry', { inquiry_id: fields.id }, { status: fields.status })
      return done('Status updated successfully.')
    },
  ),
]
