import type { Tables } from '../../storage/tables'
import { jobTables } from '../jobs/tables'
import { postTables } from '../posts/tables'
import { productTables } from '../product/tables'
import { sharingTables } from '../sharing/tables'

/**
 * What waits for its date arrives in its communities with it, and not below all that came since it was written. A step that
 * builds one of these tables anew has to make its trigger again.
 */
const followDate = (table: 'post' | 'product' | 'job') => `
  UPDATE community_share SET created_at = ${table}.created_at FROM ${table}
    WHERE kind = '${table}' AND item_id = ${table}_id AND ${table}.created_at > community_share.created_at;
  CREATE TRIGGER ${table}_moves AFTER UPDATE OF created_at ON ${table} WHEN new.created_at <> old.created_at BEGIN
    UPDATE community_share SET created_at = new.created_at
      WHERE kind = '${table}' AND item_id = new.${table}_id AND created_at = old.created_at;
  END;
`

export const feedTables: Tables = {
  name: 'feed',
  after: [sharingTables, postTables, productTables, jobTables],
  steps: { 1: followDate('post') + followDate('product') + followDate('job') },
}
