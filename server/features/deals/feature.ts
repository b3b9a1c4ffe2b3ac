import type { Feature } from '../../feature'
import { dealTables } from './tables'

export const deals: Feature = {
  tables: dealTables,
}
