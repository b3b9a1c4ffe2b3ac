import type { Database } from '../../../storage/database'

/** The first listing of this name, and seller if one is given. A database that people have lived in may have lost it. */
export const listingNamed = (db: Database, name: string, sellerId?: string) =>
  db.get<{ product_id: string; created_at: string }>(
    'SELECT product_id, created_at FROM product WHERE name = ? AND user_id = coalesce(?, user_id) ORDER BY rowid',
    name,
    sellerId,
  )
