import type { Feature } from '../../feature'
import { categoryEndpoint } from './categories'
import { eventTables } from './tables'

export const events: Feature = {
  tables: eventTables,
  endpoints: [categoryEndpoint],
}
