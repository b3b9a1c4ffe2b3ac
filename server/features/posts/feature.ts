import type { Feature } from '../../feature'
import { postTables } from './tables'
import { seededPostTypes } from './write/postTypes'
import { postTypeTables } from './write/tables'

export const posts: Feature = {
  tables: [postTables, postTypeTables],
  seeds: [seededPostTypes],
}
