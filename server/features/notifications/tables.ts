/*
 * Creates the notification table and an index that hands over one user's notifications newest
 * first. The offer, order, product and delivery ids default to empty text and have no foreign
 * keys, so a row can outlast what it refers to.
 */
import type { Tables } from '../../storage/tables'

export const notificationTables: Tables = {
  name: 'notifications',
  steps: {
    1: `
      CREATE TABLE notification (
        notification_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        type TEXT NOT NULL,
        title TEXT NOT NULL DEFAULT '',
        message TEXT NOT NULL,
        image TEXT NOT NULL DEFAULT '',
        datetime TEXT NOT NULL,
        offer_id TEXT NOT NULL DEFAULT '',
        order_id TEXT NOT NULL DEFAULT '',
        product_id TEXT NOT NULL DEFAULT '',
        delivery_order_id TEXT NOT NULL DEFAULT ''
      );
      CREATE INDEX notification_of_user ON notification (user_id, datetime DESC);
    `,
  },
}
