import type { Feature } from '../../feature'
import { businessTables } from './tables'

export const business: Feature = { tables: businessTables }
