/*
 * Defines the tables for carrier addresses and rates, bank accounts and payouts, in two numbered
 * steps. Rates refer to a user, a product and an address, and are declared to go when any of these
 * is deleted. Amounts are whole cents.
 */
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

      CREATE TABLE bank_account (
        user_id TEXT PRIMARY KEY REFERENCES user (user_id) ON DELETE CASCADE,
        bank_acc_name TEXT NOT NULL,
        account_no TEXT NOT NULL,
        routing_no TEXT NOT NULL,
        birthdate TEXT NOT NULL
      );

      CREATE TABLE payout (
        payout_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        cents INTEGER NOT NULL,
        /* Masked. */
        account_no TEXT NOT NULL,
        create_at TEXT NOT NULL,
        /* The newest line of order_log then, which tells what came first within one second. */
        last_log_line INTEGER NOT NULL
      );
      CREATE INDEX payout_of_user ON payout (user_id);
    `,
    2: `
      /* Finds them when their address is deleted. */
      CREATE INDEX rate_to_address ON carrier_rate (buyer_object_id);
    `,
  },
}
