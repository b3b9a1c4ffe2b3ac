/*
 * Builds the reviewer's console buttons that set the state of a business page. Each one stores its
 * status and then notifies the page's owner, using the page's name as the title.
 */
import { businessStatus } from '@/features/business/rules/codes'
import type { ConsoleAction } from '../../console/consoleAction'
import { latestChoices } from '../../console/latestChoices'
import { notify } from '../notifications/notifications'
import type { StoredPage } from './pages'

/** A button that gives a page one of the other states, of which its owner is told. */
const verdict = (label: string, status: StoredPage['status'], body: string): ConsoleAction => ({
  person: 'Reviewer',
  label,
  // Pages already in this state are left out, so a verdict isn't offered twice in a row.
  choices: ({ db }) =>
    latestChoices(db, 'SELECT shop_id AS id, shop_name AS label FROM shop WHERE status <> ?', status),
  run({ db, outbox }, shop_id) {
    db.update('shop', { shop_id }, { status })
    const page = db.get<StoredPage>('SELECT * FROM shop WHERE shop_id = ?', shop_id)
    // An unknown id updates no row and finds no page, so nobody is notified.
    if (!page) return
    const { user_id, shop_name: title } = page
    notify(db, outbox, user_id, { title, body, data: { type: 'SELLER_FOLLOW', id: user_id } })
  },
})

export const pageVerdicts = [
  verdict('Approve a business page', businessStatus.approved, 'Your business page has been approved.'),
  verdict('Reject a business page', businessStatus.rejected, 'Your business page has been rejected.'),
  verdict('Put a business page under review', businessStatus.underReview, 'Your business page is under review.'),
]
