import type { Feature } from '../../feature'
import { jobTables } from './tables'

export const jobs: Feature = { tables: jobTables }
