/*
 * Gathers what concerns a person's own account into one feature: settings, identity checks, social
 * links of the demo and leaving. The `leaving` entry names the column that ties an identity check
 * to its person.
 */
import type { Feature } from '../../feature'
import { demoIdentityCheck } from './demo/demoIdentityCheck'
import { demoLinks } from './demoLinks'
import { applyForIdentityCheck, identityVerdicts, waitingIdentityChecks } from './identity'
import { deleteAccount } from './leaving'
import { settingsEndpoints } from './settings'
import { profileTables } from './tables'

export const profile: Feature = {
  tables: profileTables,
  seeds: [demoLinks, demoIdentityCheck],
  endpoints: [deleteAccount, applyForIdentityCheck, ...settingsEndpoints],
  leaving: { erases: ['identity_check.user_id'] },
  consoleActions: identityVerdicts,
  consoleLists: [waitingIdentityChecks],
}
