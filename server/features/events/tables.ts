/*
 * Holds the SQL that builds the storage for events, in numbered steps. The event row is the
 * centre: hosts, performers, guests, views, interests, wishlist entries and wrong codes refer to
 * it with ON DELETE CASCADE, so they go when it goes, as long as SQLite's foreign keys are
 * switched on. The same holds for a deleted user, whose own events go too. Yes-or-no settings and
 * codes are mostly text, so a query has to compare with '1' and not with 1; has_accepted and
 * guest_user are integers.
 */
import type { Tables } from '../../storage/tables'

/**
 * Step 1 creates the tables that steps 2 and 3 change, so the steps have to run in the order of
 * their numbers, and step 1 fails if run twice. SQLite adds a NOT NULL column only with a default,
 * hence the '[]' for tags. The unique pair in event_guest allows one answer per person and event,
 * so a second answer has to update the first. The wishlist's unique pair begins with user_id and
 * can't find rows by event alone, which is why step 2 adds an index. Columns without a default,
 * such as starts_at and search_text, must be given on every insert.
 */
export const eventTables: Tables = {
  name: 'events',
  steps: {
    1: `
      CREATE TABLE event (
        event_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        event_name TEXT NOT NULL,
        description TEXT NOT NULL DEFAULT '',
        /* "1" online, "2" in person. */
        type TEXT NOT NULL,
        link TEXT NOT NULL DEFAULT '',
        /* JSON record. Empty for an online event. */
        venue TEXT NOT NULL DEFAULT '',
        /* The wall clock of the event's zone. Each holds a date and a time, as the form sends them. */
        start_date TEXT NOT NULL,
        start_time TEXT NOT NULL,
        end_date TEXT NOT NULL,
        end_time TEXT NOT NULL,
        timezone TEXT NOT NULL,
        /* "1" public, "2" private. */
        event_privacy TEXT NOT NULL DEFAULT '1',
        category_id TEXT NOT NULL DEFAULT '',
        max_attendance TEXT NOT NULL DEFAULT '100',
        ticket_availability TEXT NOT NULL DEFAULT '0',
        ticket_link TEXT NOT NULL DEFAULT '',
        media TEXT NOT NULL DEFAULT '[]',
        video_thumbs TEXT NOT NULL DEFAULT '[]',

        /* What its host has set: "1" or "0". */
        required_approval TEXT NOT NULL DEFAULT '0',
        rsvps_require_guest_approval TEXT NOT NULL DEFAULT '0',
        rsvps_max_capacity TEXT NOT NULL DEFAULT '1',
        rsvps_enable_waitlist TEXT NOT NULL DEFAULT '0',
        require_guest_approval TEXT NOT NULL DEFAULT '1',
        show_guest_count TEXT NOT NULL DEFAULT '1',
        questionnaire_enable TEXT NOT NULL DEFAULT '0',
        /* JSON list. */
        questionnaire TEXT NOT NULL DEFAULT '[]',

        chip_in TEXT NOT NULL DEFAULT '0',
        cost_per_person TEXT NOT NULL DEFAULT '',
        venmo_username TEXT NOT NULL DEFAULT '',
        cash_app_tag TEXT NOT NULL DEFAULT '',
        paypal_username TEXT NOT NULL DEFAULT '',

        /* "0" waits for the reviewer, "1" approved, "2" rejected, "3" cancelled by its owner. */
        state TEXT NOT NULL DEFAULT '1',
        cancel_reason TEXT NOT NULL DEFAULT '',
        /* The payment of its category's fee. Empty if none was paid. */
        paid_id TEXT NOT NULL DEFAULT '',
        /* Whoever knows the performer code performs. It is mailed to the owner, and kept as its hash. */
        code_hash TEXT NOT NULL DEFAULT '',
        /* Where its owner was when it was made. */
        zipcode TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL,

        /* Worked out when the event is saved, for the lists: its words, the zip code it is at, and its times in UTC. */
        search_text TEXT NOT NULL,
        near_zipcode TEXT NOT NULL,
        starts_at TEXT NOT NULL,
        ends_at TEXT NOT NULL
      );
      /* With the end, a list passes over what has ended without reading it. */
      CREATE INDEX event_by_start ON event (starts_at, event_id, ends_at);
      CREATE INDEX event_of_owner ON event (user_id, created_at DESC);

      CREATE TABLE event_host (
        /* Counts up, and so gives the order. */
        entry INTEGER PRIMARY KEY,
        event_id TEXT NOT NULL REFERENCES event (event_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        UNIQUE (event_id, user_id)
      );

      CREATE TABLE event_performer (
        participate_id TEXT PRIMARY KEY,
        event_id TEXT NOT NULL REFERENCES event (event_id) ON DELETE CASCADE,
        /* Those without an account perform by their name only. */
        user_id TEXT REFERENCES user (user_id) ON DELETE CASCADE,
        name TEXT NOT NULL,
        email TEXT NOT NULL COLLATE NOCASE,
        /* 0 while somebody with an account is only invited. The others are never asked. */
        has_accepted INTEGER NOT NULL DEFAULT 0,
        accept_note TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL,
        UNIQUE (event_id, email)
      );
      CREATE INDEX event_performer_by_user ON event_performer (user_id, event_id);

      /* Wrong performer codes. */
      CREATE TABLE event_code_try (
        event_id TEXT NOT NULL REFERENCES event (event_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        tried_at TEXT NOT NULL
      );
      CREATE INDEX event_code_try_of_event ON event_code_try (event_id, tried_at);

      /* Everybody who has answered whether they come. */
      CREATE TABLE event_guest (
        id TEXT PRIMARY KEY,
        event_id TEXT NOT NULL REFERENCES event (event_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        is_going TEXT NOT NULL,
        /* How many more they bring. */
        guest_user INTEGER NOT NULL DEFAULT 0,
        /* "0" waits for the host, "1" approved, "2" rejected. */
        guest_approval_status TEXT NOT NULL DEFAULT '1',
        /* JSON list of the event's questions with this person's answers. */
        user_questionnaire TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL,
        UNIQUE (event_id, user_id)
      );
      CREATE INDEX event_guest_by_user ON event_guest (user_id, event_id);

      CREATE TABLE event_view (
        id TEXT PRIMARY KEY,
        event_id TEXT NOT NULL REFERENCES event (event_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        UNIQUE (event_id, user_id)
      );

      CREATE TABLE event_interest (
        event_id TEXT NOT NULL REFERENCES event (event_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        PRIMARY KEY (event_id, user_id)
      ) WITHOUT ROWID;

      CREATE TABLE event_wishlist (
        /* Counts up, and so gives the order. */
        entry INTEGER PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        event_id TEXT NOT NULL REFERENCES event (event_id) ON DELETE CASCADE,
        UNIQUE (user_id, event_id)
      );
    `,
    2: `
      /* Finds them when their event is deleted. */
      CREATE INDEX save_of_event ON event_wishlist (event_id);
    `,
    3: `
      /* JSON list. */
      ALTER TABLE event ADD tags TEXT NOT NULL DEFAULT '[]';
    `,
  },
}
