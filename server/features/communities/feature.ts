import type { Feature } from '../../feature'
import { communityEndpoints } from './communities'
import { demoCommunities } from './demoCommunities'
import { communityTables } from './tables'

export const communities: Feature = {
  tables: communityTables,
  seeds: [demoCommunities],
  endpoints: communityEndpoints,
}
