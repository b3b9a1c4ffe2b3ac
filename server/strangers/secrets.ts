import { allKinds } from '@/features/content/kinds'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { visibleTo } from '../features/content/canSee'
import { storedKinds } from '../features/content/kinds'
import type { Database } from '../storage/database'

/** What stands in these tables can be read by everybody, but for the columns below. All other tables are private. */
const publicTables = `
  user shop shop_category premium_tab rating_of_person community comment slide placement vendor setting
  product product_review post post_type post_button event event_performer deal deal_option job
  done_step done_seed`.split(/\s+/)

const privateColumns = `
  user.email user.password_hash user.stripe_customer_id user.payment_method_id user.subscription_id
  user.shipping_name user.shipping_address1 user.shipping_address2 event.code_hash event_performer.email
  product.carrier product.d2d_address product.d2d_apartment_no product.d2d_description`.split(/\s+/)

/** Ids open nothing by themselves, and these words are the same for many. */
const isHarmless = (name: string) => /(^name|id|_at|date|city|type)$/.test(name)

/** All texts in a value, and in the JSON that stands in its texts. */
export function* textsIn(value: unknown, name = ''): Generator<[text: string, name: string]> {
  const content = typeof value === 'string' && /^[[{]/.test(value) ? (parseJSONSafely(value) ?? value) : value
  if (typeof content === 'string') yield [content, name]
  else if (typeof content === 'object' && content) {
    const isList = Array.isArray(content)
    for (const [member, one] of Object.entries(content)) yield* textsIn(one, isList ? name : member)
  }
}

/** Texts of the database that only some people may read, each with the column in which it stands. */
export function findSecrets(db: Database): Map<string, string> {
  const known = new Set<string>()
  const secrets = new Map<string, string>()
  for (const { table } of db.all<{ table: string }>(`SELECT name AS "table" FROM sqlite_schema WHERE type = 'table'`)) {
    for (const row of db.all<object>(`SELECT * FROM ${table}`)) {
      for (const [column, value] of Object.entries(row)) {
        const place = `${table}.${column}`
        const isPublic = publicTables.includes(table) && !privateColumns.includes(place)
        for (const [text, name] of textsIn(value, column)) {
          // By chance, a code may be the same as somebody's id.
          if (isPublic || (/id$/.test(name) && /^\d+$/.test(text))) known.add(text)
          else if (text.length > 5 && !isHarmless(name)) secrets.set(text, place)
        }
      }
    }
  }
  for (const text of known) secrets.delete(text)

  for (const stored of allKinds.flatMap((kind) => ({ ...storedKinds[kind], kind }))) {
    const { kind, table, title } = stored
    if (!table) continue
    const [isSeen, ...values] = visibleTo(kind)
    const hidden = db.all<{ title: string }>(`SELECT ${title} AS title FROM ${table} WHERE NOT ${isSeen}`, ...values)
    for (const { title: text } of hidden) secrets.set(text, `a hidden ${kind}`)
  }
  return secrets
}
