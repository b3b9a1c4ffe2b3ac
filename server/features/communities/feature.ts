import type { Feature } from '../../feature'
import { communityActions } from './administration'
import { communityEndpoints } from './communities'
import { communityPageEndpoints } from './communityPage'
import { demoCommunities } from './demoCommunities'
import { demoCommunityLife } from './demoCommunityLife'
import { joiningEndpoints } from './joining'
import { saveEndpoints } from './saveCommunity'
import { communityTables } from './tables'

export const communities: Feature = {
  tables: communityTables,
  seeds: [demoCommunities, demoCommunityLife],
  endpoints: [...communityEndpoints, ...communityPageEndpoints, ...joiningEndpoints, ...saveEndpoints],
  consoleActions: communityActions,
}
