import type { Feature } from '../../feature'
import { seededPostTypes } from './write/postTypes'
import { postTypeTables } from './write/tables'

export const posts: Feature = {
  tables: [postTypeTables],
  seeds: [seededPostTypes],
}
