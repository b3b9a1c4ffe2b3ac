import type { Feature } from '../../feature'
import { accountEndpoints } from './accounts'
import { demoPeople } from './demoPeople'
import { emptyAccount } from './emptyAccount'
import { locationEndpoints } from './locations'
import { accountTables } from './tables'

export const accounts: Feature = {
  tables: accountTables,
  seeds: [demoPeople],
  endpoints: [...accountEndpoints, ...locationEndpoints],
  leaving: { erases: ['session.user_id', 'social_identity.user_id'], leave: emptyAccount },
}
