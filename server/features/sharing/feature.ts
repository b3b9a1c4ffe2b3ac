import type { Feature } from '../../feature'
import { sharingTables } from './tables'

export const sharing: Feature = { tables: sharingTables }
