/*
 * Offers two console actions that move stored dates into the past, each with the choices it can be
 * applied to.
 */
import { today } from '@/toolkit/rules/dates'
import type { ConsoleAction } from '../../console/consoleAction'
import { latestChoices } from '../../console/latestChoices'
import { ago, day } from '../../time'
import { storedDeal, updateDeal } from './deals'

/** A deal whose last day was yesterday, and a purchase that can't be given back any more: both would take days. */
export const dealActions: ConsoleAction[] = [
  {
    person: 'The clock of a deal',
    label: 'Ended',
    choices: ({ db }) =>
      latestChoices(db, 'SELECT deals_id AS id, deals_name AS label FROM deal WHERE ends_at >= ?', new Date()),
    // Days are counted in the deal's own time zone. The dates are compared as text: a start on an
    // earlier day stays, while one at 18:00 yesterday sorts after the bare date and moves to
    // midnight, so the start can't fall behind the end.
    run: ({ db }, deals_id) => {
      const deal = storedDeal(db, deals_id)!
      const yesterday = today(deal.timezone, Date.now() - day)
      const start_date = deal.start_date < yesterday ? deal.start_date : `${yesterday} 00:00:00`
      updateDeal(db, deal, { start_date, exp_date: `${yesterday} 23:59:59` })
    },
  },
  {
    person: 'The clock of a deal',
    label: 'Bought five days ago',
    // Lists only purchases younger than five days, so the action can't make an older one younger.
    choices: ({ db }) =>
      db.all(
        `SELECT order_id AS id, first_name || ': ' || deals_name || ' (' || order_id || ')' AS label
         FROM deal_purchase JOIN deal USING (deals_id) JOIN user ON user.user_id = deal_purchase.user_id
         WHERE order_date > ? ORDER BY label`,
        ago(5 * day),
      ),
    run: ({ db }, order_id) => void db.update('deal_purchase', { order_id }, { order_date: ago(5 * day) }),
  },
]
