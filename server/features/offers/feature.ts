import type { Feature } from '../../feature'
import { offerTables } from './tables'

export const offers: Feature = {
  tables: offerTables,
}
