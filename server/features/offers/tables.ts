/*
 * Creates the table that keeps offers, with its indexes. Rows go with their product or with either
 * party. The unique index covers only rows of status "0", so a buyer can have many closed offers
 * on a listing but a single pending one.
 */
import type { Tables } from '../../storage/tables'

/**
 * The partial indexes help a query only if it spells out `offer_status = '0'`. With a bound
 * parameter the planner can't tell that they apply.
 */
export const offerTables: Tables = {
  name: 'offers',
  steps: {
    1: `
      CREATE TABLE offer (
        offer_id TEXT PRIMARY KEY,
        product_id TEXT NOT NULL REFERENCES product (product_id) ON DELETE CASCADE,
        buyer_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        seller_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        /* "0" while it is pending. It changes once. */
        offer_status TEXT NOT NULL DEFAULT '0',
        /* JSON: what the order will be, as it was priced when the offer was made. */
        terms TEXT NOT NULL,
        /* The provider's id of the means that pays on acceptance. Nobody is told it. */
        card TEXT NOT NULL,
        /* Set once it has been accepted. */
        order_id TEXT,
        reject_message TEXT NOT NULL DEFAULT '',
        reject_message_seller TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL
      );
      CREATE INDEX offer_of_buyer ON offer (buyer_id, created_at DESC);
      CREATE INDEX offer_of_seller ON offer (seller_id, created_at DESC);
      CREATE INDEX offer_waiting ON offer (created_at) WHERE offer_status = '0';
      CREATE UNIQUE INDEX one_pending_offer ON offer (product_id, buyer_id) WHERE offer_status = '0';
    `,
  },
}
