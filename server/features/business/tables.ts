/*
 * Creates the tables for business pages, their categories, the pages that people have saved and
 * the inquiries sent to sellers. The SQL refers to a table `user` that it doesn't create, so that
 * one has to exist for rows to be added. Where foreign keys are enforced, deleting a user also
 * deletes their page, their saved entries and the inquiries they sent or received, and deleting a
 * page deletes the entries of those who saved it.
 */
import type { Tables } from '../../storage/tables'

/**
 * A second page for the same person, or a second saving of the same page, breaks a UNIQUE rule. A
 * page inserted without a status counts as approved, so one that has to wait needs "2" set
 * explicitly. `category_id` holds a joined list, which no foreign key can guard: a deleted
 * category leaves its id behind in the pages. The index serves a seller's inquiries newest first,
 * which needs `created_at` in a form whose text order is its time order.
 */
export const businessTables: Tables = {
  name: 'business',
  steps: {
    1: `
      CREATE TABLE shop_category (
        category_id TEXT PRIMARY KEY,
        category_name TEXT NOT NULL,
        image TEXT NOT NULL DEFAULT ''
      );

      /* Business pages: one for each person who wants one. The page's about text is its owner's. */
      CREATE TABLE shop (
        shop_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL UNIQUE REFERENCES user (user_id) ON DELETE CASCADE,
        shop_name TEXT NOT NULL,
        /* The name of an upload. */
        profile TEXT NOT NULL DEFAULT '',
        /* "1" approved, "2" under review, "0" rejected. */
        status TEXT NOT NULL DEFAULT '1',
        /* "1" business, "2" creator. */
        profile_type TEXT NOT NULL,
        /* "1" online, "2" a place to visit, "3" at the customer's. */
        local_business TEXT NOT NULL,
        address TEXT NOT NULL DEFAULT '',
        /* City and state are looked up by this. */
        zipcode TEXT NOT NULL DEFAULT '',
        /* The ids of its categories, joined by commas. */
        category_id TEXT NOT NULL,
        phone_no TEXT NOT NULL DEFAULT '',
        contact_email TEXT NOT NULL DEFAULT '',
        website TEXT NOT NULL DEFAULT '',
        whatsapp_number TEXT NOT NULL DEFAULT '',
        fb_messanger TEXT NOT NULL DEFAULT '',
        contact_type TEXT NOT NULL DEFAULT '0',
        contact_phone TEXT NOT NULL DEFAULT '',
        contact_url TEXT NOT NULL DEFAULT '',
        facebook_link TEXT NOT NULL DEFAULT '',
        insta_link TEXT NOT NULL DEFAULT '',
        ticktok_link TEXT NOT NULL DEFAULT '',
        twiter_link TEXT NOT NULL DEFAULT '',
        linked_in_link TEXT NOT NULL DEFAULT '',
        yelp_link TEXT NOT NULL DEFAULT '',
        google_link TEXT NOT NULL DEFAULT '',
        /* The week's opening hours as JSON. Empty for a week that is closed on all days. */
        time TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL
      );

      CREATE TABLE saved_shop (
        entry INTEGER PRIMARY KEY AUTOINCREMENT,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        shop_id TEXT NOT NULL REFERENCES shop (shop_id) ON DELETE CASCADE,
        UNIQUE (user_id, shop_id)
      );

      /* What people ask a seller. Name and picture of the thing stay as they were, whatever becomes of it. */
      CREATE TABLE inquiry (
        inquiry_id TEXT PRIMARY KEY,
        seller_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        first_name TEXT NOT NULL,
        last_name TEXT NOT NULL,
        email TEXT NOT NULL,
        phone_no TEXT NOT NULL DEFAULT '',
        inquiry TEXT NOT NULL,
        type TEXT NOT NULL DEFAULT '',
        product_name TEXT NOT NULL DEFAULT '',
        image TEXT NOT NULL DEFAULT '',
        status TEXT NOT NULL DEFAULT '0',
        created_at TEXT NOT NULL
      );
      CREATE INDEX inquiry_of_seller ON inquiry (seller_id, created_at DESC);
    `,
  },
}
