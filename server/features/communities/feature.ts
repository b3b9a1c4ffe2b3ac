import type { Feature } from '../../feature'
import { communityTables } from './tables'

export const communities: Feature = { tables: communityTables }
