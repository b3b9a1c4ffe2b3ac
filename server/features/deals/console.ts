import dayjs from 'dayjs'
import { today } from '@/toolkit/rules/dates'
import type { ConsoleAction } from '../../console/consoleAction'
import { latestChoices } from '../../console/latestChoices'
import { ago, day } from '../../time'

/** A deal whose last day was yesterday, and a purchase that can't be given back any more: both would take days. */
export const dealActions: ConsoleAction[] = [
  {
    person: 'The clock of a deal',
    label: 'Ended',
    choices: ({ db }) =>
      latestChoices(db, 'SELECT deals_id AS id, deals_name AS label FROM deal WHERE exp_date >= ?', today()),
    run: ({ db }, deals_id) => {
      const yesterday = dayjs().subtract(1, 'day').format('YYYY-MM-DD')
      db.run(
        'UPDATE deal SET exp_date = ?, start_date = min(start_date, ?) WHERE deals_id = ?',
        `${yesterday} 23:59:59`,
        `${yesterday} 00:00:00`,
        deals_id,
      )
    },
  },
  {
    person: 'The clock of a deal',
    label: 'Bought five days ago',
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
