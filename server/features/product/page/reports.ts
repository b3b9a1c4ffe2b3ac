/*
 * Takes reports about listings from signed-in people and shows the latest of them in the console.
 * A report is stored only if the listing is visible to the person and belongs to somebody else.
 */
import { productApi } from '@/core/api/endpoints'
import { longestReport, reportReasons } from '@/features/product/rules/reasons'
import { done, refuse } from '../../../api/answers'
import { signedIn } from '../../../api/endpoints'
import { choice, id, text } from '../../../api/fields'
import type { ConsoleList } from '../../../console/consoleList'
import { timestamp } from '../../../storage/database'
import { visibleProduct } from '../productRecord'

/**
 * A missing description becomes an empty text, which the comparison in the DELETE can match; a
 * null would never be equal.
 */
const report = { product_id: id, report_reason: choice(...reportReasons), description: text(longestReport).or('') }

export const reportEndpoints = [
  signedIn(productApi.REPORT_PRODUCT, report, ({ db, fields, user: { user_id } }) => {
    if (visibleProduct(db, fields.product_id, user_id).user_id === user_id) throw refuse('This listing is your own.')
    // Whoever missed the answer sends the same again.
    db.run(
      'DELETE FROM product_report WHERE (product_id, user_id, report_reason, description) = (?, ?, ?, ?)',
      fields.product_id,
      user_id,
      fields.report_reason,
      fields.description,
    )
    // A repeated report thus has one row with the newest time. Another reason or description makes
    // a row of its own.
    db.insert('product_report', { ...fields, user_id, created_at: timestamp() })
    return done('Product reported successfully.')
  }),
]

export const reportedListings: ConsoleList = {
  title: 'Reported listings',
  // trim removes the space that is left over when there is no description. The newest row comes
  // first, and the list ends at 50.
  entries: ({ db }) =>
    db.all(`
      SELECT product.name AS title, trim(report.report_reason || ' ' || report.description) AS text,
        user.first_name AS person, report.created_at AS at
      FROM product_report AS report JOIN product USING (product_id) JOIN user ON user.user_id = report.user_id
      ORDER BY report.rowid DESC LIMIT 50`),
}
