/*
 * Stores the disputes of orders, in a table made after the one it refers to. Its partial unique
 * index covers undecided rows alone, so an order can gather many decided disputes but never two
 * open ones.
 */
import type { Tables } from '../../../storage/tables'
import { orderTables } from '../tables'

export const disputeTables: Tables = {
  name: 'disputes',
  after: [orderTables],
  steps: {
    1: `
      CREATE TABLE order_dispute (
        order_id TEXT NOT NULL REFERENCES orders (order_id),
        email TEXT NOT NULL,
        phoneno TEXT NOT NULL,
        pro_with_order TEXT NOT NULL,
        description TEXT NOT NULL,
        /* 1 if the buyer has tried the seller first. */
        resolve_issue INTEGER NOT NULL,
        created_at TEXT NOT NULL,
        /* "buyer" or "seller". Null while it is open. */
        decided_for TEXT
      );
      CREATE UNIQUE INDEX one_open_dispute ON order_dispute (order_id) WHERE decided_for IS NULL;
    `,
  },
}
