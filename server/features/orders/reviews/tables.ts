import type { Tables } from '../../../storage/tables'
import { orderTables } from '../tables'

export const orderReviewTables: Tables = {
  name: 'orderReviews',
  after: [orderTables],
  steps: {
    1: `
      /* One row for each prompt that a party has answered. */
      CREATE TABLE order_review (
        order_id TEXT NOT NULL REFERENCES orders (order_id),
        /* "buyer" or "seller". */
        author TEXT NOT NULL,
        reviewee_type TEXT NOT NULL,
        /* A user, a vendor or a driver. Null if the order has no such person. */
        reviewee_id TEXT,
        /* 0 if no stars were given. */
        star INTEGER NOT NULL,
        comment TEXT NOT NULL,
        created_at TEXT NOT NULL,
        PRIMARY KEY (order_id, author, reviewee_type)
      );
    `,
  },
}
