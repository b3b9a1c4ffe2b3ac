/*
 * Defines the tables for jobs and for the bookmarks that people put on them, as numbered SQL
 * steps. The steps build on each other: the third drops and recreates an index from the first.
 * Deleting a user cascades to their jobs and bookmarks, and deleting a job cascades to its
 * bookmarks.
 */
import type { Tables } from '../../storage/tables'

/**
 * Optional texts default to '' and tag to '[]', which parses as an empty list, so readers need no
 * case for NULL. UNIQUE (user_id, job_id) keeps a person from bookmarking a job twice, but its
 * index begins with user_id and can't serve a search by job_id alone, hence save_of_job. The first
 * two columns of job_newest match the order of `newest`, with job_id settling equal times. A list
 * that starts to read a column outside that index must go to the table's rows for it.
 */
export const jobTables: Tables = {
  name: 'jobs',
  steps: {
    1: `
      CREATE TABLE job (
        job_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        title TEXT NOT NULL,
        description TEXT NOT NULL DEFAULT '',
        category_id TEXT NOT NULL,
        /* The codes of the form's choices. Without a pay, the rate is empty. */
        worktype TEXT NOT NULL,
        employment_type TEXT NOT NULL,
        shift_type TEXT NOT NULL,
        rate TEXT NOT NULL DEFAULT '',
        amount TEXT NOT NULL DEFAULT '',
        range_min TEXT NOT NULL DEFAULT '',
        range_max TEXT NOT NULL DEFAULT '',
        company_name TEXT NOT NULL DEFAULT '',
        company_website TEXT NOT NULL DEFAULT '',
        company_about TEXT NOT NULL DEFAULT '',
        /* The name of an upload. */
        company_logo TEXT NOT NULL DEFAULT '',
        display_about_public INTEGER NOT NULL DEFAULT 0,
        website TEXT NOT NULL DEFAULT '',
        phone TEXT NOT NULL DEFAULT '',
        email TEXT NOT NULL DEFAULT '',
        tag TEXT NOT NULL DEFAULT '[]',
        /* Its city and state are looked up by this. */
        zipcode TEXT NOT NULL DEFAULT '',
        admin_status TEXT NOT NULL,
        schedule_date TEXT NOT NULL DEFAULT '',
        schedule_time TEXT NOT NULL DEFAULT '',
        timezone TEXT NOT NULL DEFAULT '',
        due_at TEXT NOT NULL DEFAULT '',
        /* The payment of its category's fee. */
        paid_id TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL,
        /* The last save, which tells the company details that the next job begins with. */
        saved_at TEXT NOT NULL,
        search_text TEXT NOT NULL
      );
      CREATE INDEX job_newest ON job (created_at DESC, job_id);
      CREATE INDEX job_of_poster ON job (user_id, created_at DESC);

      CREATE TABLE job_bookmark (
        entry INTEGER PRIMARY KEY AUTOINCREMENT,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        job_id TEXT NOT NULL REFERENCES job (job_id) ON DELETE CASCADE,
        UNIQUE (user_id, job_id)
      );
    `,
    2: `
      /* Finds them when their job is deleted. */
      CREATE INDEX save_of_job ON job_bookmark (job_id);
    `,
    3: `
      /* With all that lists choose by: they read the rows that they show, and no others. */
      DROP INDEX job_newest;
      CREATE INDEX job_newest ON job
        (created_at DESC, job_id, user_id, zipcode, worktype, admin_status, due_at, search_text);
    `,
  },
}
