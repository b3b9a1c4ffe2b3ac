import type { Feature } from '../../feature'
import { accountEndpoints } from './accounts'
import { demoPeople } from './demoPeople'
import { locationEndpoints } from './locations'
import { accountTables } from './tables'

export const accounts: Feature = {
  tables: accountTables,
  seeds: [demoPeople],
  endpoints: [...accountEndpoints, ...locationEndpoints],
}
