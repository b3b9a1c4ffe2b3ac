import type { Feature } from '../../feature'
import { demoLinks } from './demoLinks'
import { deleteAccount } from './leaving'
import { settingsEndpoints } from './settings'

export const profile: Feature = {
  seeds: [demoLinks],
  endpoints: [deleteAccount, ...settingsEndpoints],
}
