import type { Tables } from '../../storage/tables'

export const shippingTables: Tables = {
  name: 'shipping',
  steps: {
    1: `
      CREATE TABLE carrier_address (
        object_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        is_complete INTEGER NOT NULL,
        name TEXT NOT NULL,
        street1 TEXT NOT NULL,
        street2 TEXT NOT NULL,
        city TEXT NOT NULL,
        state TEXT NOT NULL,
        zip TEXT NOT NULL,
        country TEXT NOT NULL
      );

      CREATE TABLE carrier_rate (
        rate_object_id TEXT PRIMARY KEY,
        shipment_id TEXT NOT NULL,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        product_id TEXT NOT NULL REFERENCES product (product_id) ON DELETE CASCADE,
        quantity INTEGER NOT NULL,
        buyer_object_id TEXT NOT NULL REFERENCES carrier_address (object_id) ON DELETE CASCADE,
        cents INTEGER NOT NULL
      );
    `,
  },
}
