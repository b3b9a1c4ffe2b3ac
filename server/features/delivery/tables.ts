/*
 * Defines the vendor and delivery tables as numbered steps of SQL. Step 3 alters the table that
 * step 1 creates, so it can't run before it. The request column is JSON that other SQL reaches
 * into by key: the updates for a leaving user rely on buyer_id, seller_id and buyer_mobile, and
 * would silently match nothing if those were renamed.
 */
import type { Tables } from '../../storage/tables'

/**
 * SQLite adds a NOT NULL column to a table only with a default that isn't null, so each column in
 * step 3 has one; vendors stored before it get that default.
 */
export const deliveryTables: Tables = {
  name: 'delivery',
  steps: {
    1: `
      CREATE TABLE vendor (
        vendor_id TEXT PRIMARY KEY,
        first_name TEXT NOT NULL,
        email TEXT NOT NULL,
        phone_no TEXT NOT NULL,
        address_one TEXT NOT NULL,
        address_two TEXT NOT NULL DEFAULT '',
        city_name TEXT NOT NULL,
        state_name TEXT NOT NULL,
        country_name TEXT NOT NULL DEFAULT 'USA',
        zipcode TEXT NOT NULL,
        delivery_allowed TEXT NOT NULL DEFAULT '0',
        time TEXT NOT NULL,
        closed TEXT NOT NULL DEFAULT ''
      );
    `,
    2: `
      /* What a driver is to do, for an offer, an order or a booking on demand. They point here. */
      CREATE TABLE delivery (
        delivery_id TEXT PRIMARY KEY,
        /* JSON: what was asked for, and its price. */
        request TEXT NOT NULL,
        /* JSON: the time that holds. */
        chosen_time TEXT,
        seller_mobile TEXT NOT NULL DEFAULT '',
        driver_id TEXT,
        delivery_change_fee INTEGER NOT NULL DEFAULT 0,
        delivery_cancel_fee INTEGER NOT NULL DEFAULT 0
      );
    `,
    3: `
      ALTER TABLE vendor ADD weight TEXT NOT NULL DEFAULT '';
      ALTER TABLE vendor ADD length TEXT NOT NULL DEFAULT '';
      ALTER TABLE vendor ADD width TEXT NOT NULL DEFAULT '';
      ALTER TABLE vendor ADD height TEXT NOT NULL DEFAULT '';
    `,
  },
}
