/*
 * Gathers the tables, seeds, endpoints and console actions of communities into one Feature, and
 * says what becomes of their rows when a user leaves.
 */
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
  leaving: {
    erases: ['membership.user_id', 'barred_founder.user_id'],
    keeps: ['community.create_by'],
    // Communities whose creator leaves fall asleep instead of being deleted: they drop out of the
    // lists by place, and only their members can still open them.
    leave: ({ db }, { user_id }) => void db.update('community', { create_by: user_id }, { status: '0' }),
  },
}
