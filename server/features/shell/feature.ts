/*
 * Registers clicks, app settings and time zones as one feature. A person's clicks are listed to be
 * erased when they leave.
 */
import type { Feature } from '../../feature'
import { clickEndpoints } from './clicks'
import { settingsActions, settingsEndpoints } from './settings'
import { shellTables } from './tables'
import { timeZoneEndpoints } from './timeZones'

export const shell: Feature = {
  tables: shellTables,
  endpoints: [...clickEndpoints, ...settingsEndpoints, ...timeZoneEndpoints],
  consoleActions: settingsActions,
  leaving: { erases: ['click.user_id'] },
}
