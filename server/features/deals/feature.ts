import type { Feature } from '../../feature'
import { buyingEndpoints } from './buying/endpoints'
import { dealPageEndpoints } from './dealPage'
import { listEndpoints } from './lists'
import { ownDealEndpoints } from './save/ownDeals'
import { saveEndpoints } from './save/saveDeal'
import { dealTables } from './tables'

export const deals: Feature = {
  tables: dealTables,
  endpoints: [...listEndpoints, ...dealPageEndpoints, ...buyingEndpoints, ...saveEndpoints, ...ownDealEndpoints],
}
