import type { Feature } from '../../feature'
import { categoriesEndpoint } from './categories'
import { pageVerdicts } from './console'
import { demoPageCategories, demoPages } from './demo/demoPages'
import { businessLeaving } from './leaving'
import { ownPageEndpoints } from './ownPage'
import { businessFields } from './profileFields'
import { businessTables } from './tables'

export const business: Feature = {
  tables: businessTables,
  seeds: [demoPageCategories, demoPages],
  endpoints: [categoriesEndpoint, ...ownPageEndpoints],
  profile: businessFields,
  consoleActions: pageVerdicts,
  leaving: businessLeaving,
}
