/*
 * Lets an account read, add and edit its own business page. Adding and editing both take their
 * columns from pageFrom, which checks the form, and both pass the about text to the account's row
 * by setAbout. An account has at most one page, so reading needs no id. An addition that is sent
 * again with changes ends up in editPage, on the page that the first attempt made.
 */
import { BusinessApi } from '@/core/api/endpoints'
import { businessStatus } from '@/features/business/rules/codes'
import { hasPage } from '@/features/business/rules/pageRules'
import type { BusinessPageRecord } from '@/features/people/types'
import { answer, refuse } from '../../api/answers'
import { requireOwner, signedIn, type SignedInContext } from '../../api/endpoints'
import { id } from '../../api/fields'
import { exchangeUpload } from '../../api/uploads'
import { uploadAddress } from '../../http/files'
import { findZip } from '../../maps/zipcodes'
import { timestamp, type Database } from '../../storage/database'
import { placeIds } from '../accounts/locations'
import { creating } from '../payments/paying'
import { categoriesOf } from './categories'
import { pageOf, townOf, type StoredPage } from './pages'
import { pageFrom, pageShape } from './pageShape'

/** The page and its owner's profile tell of them in the same words. */
const setAbout = (db: Database, user_id: string, about_store: string) =>
  db.update('user', { user_id }, { about_store, is_shop: '1' })

/**
 * The stored row is turned into what the app reads: the owner's id and the creation time are left
 * out, and town, categories and about text are looked up anew each time.
 */
function pageRecord(db: Database, { user_id, created_at: _, ...page }: StoredPage): BusinessPageRecord {
  const user = db.get<{ about_store: string }>('SELECT about_store FROM user WHERE user_id = ?', user_id)
  return {
    ...page,
    profile: uploadAddress(page.profile),
    ...placeIds(findZip(page.zipcode)),
    ...townOf(page),
    store_category: categoriesOf(db, page),
    about_store: user?.about_store ?? '',
  }
}

function editPage(context: SignedInContext<typeof pageShape>, shop_id: string) {
  const { db, fields, user } = context
  // An unknown shop_id gives no owner, so it is stopped here as well, before anything is written.
  requireOwner(user, db.get<{ user_id: string }>('SELECT user_id FROM shop WHERE shop_id = ?', shop_id)?.user_id)
  // The page surely exists, since the check above has just found one of this user's.
  const { profile, status } = pageOf(db, user.user_id)!
  // Editing sends a rejected page back under review. Any other status stays, so an approved page
  // remains approved.
  const changes = {
    ...pageFrom(db, fields),
    profile: exchangeUpload(context, profile, fields.profile),
    status: status === businessStatus.rejected ? businessStatus.underReview : status,
  }
  db.update('shop', { shop_id }, changes)
  setAbout(db, user.user_id, fields.about_store)
  return answer({ shop_id }, { message: 'Business updated successfully.' })
}

export const ownPageEndpoints = [
  signedIn(BusinessApi.USER_BUSINESS, {}, ({ db, user }) => {
    // Having no page is no error: the answer is then an empty object.
    const page = pageOf(db, user.user_id)
    return page ? pageRecord(db, page) : {}
  }),

  creating(
    BusinessApi.ADD_BUSINESS,
    pageShape,
    ({ db, fields, user: { user_id } }) => {
      // This keeps an account to one page, which pageOf relies on when it looks a page up by its
      // user.
      if (pageOf(db, user_id)) throw refuse(hasPage)
      const shop_id = db.newId()
      db.insert('shop', {
        ...pageFrom(db, fields),
        shop_id,
        user_id,
        profile: fields.profile?.name ?? '',
        status: businessStatus.approved,
        created_at: timestamp(),
      })
      setAbout(db, user_id, fields.about_store)
      return answer({ shop_id }, { message: 'Business added successfully.' })
    },
    (context, { data: { shop_id } }) => ({
      words: 'Your business page has been added.',
      // Running the addition again would be refused, because the first attempt's page is already
      // there.
      replace: () => editPage(context, shop_id),
    }),
  ),

  creating(BusinessApi.EDIT_BUSINESS, { ...pageShape, shop_id: id }, (context) =>
    editPage(context, context.fields.shop_id),
  ),
]
