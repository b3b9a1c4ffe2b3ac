/*
 * Joins boosts, subscriptions and tabs into the one object that describes this feature. Renewal of
 * due subscriptions is its catch-up work, and the `leaving` entry names the user columns of three
 * of its tables by which rows are erased.
 */
import type { Feature } from '../../feature'
import { boostEndpoints, giveFreeBoostBack } from './boosts'
import { demoBoosts } from './demoBoosts'
import { demoSubscriptions } from './demoSubscriptions'
import { demoTabs } from './demoTabs'
import { endPeriodNow, renewSubscriptions, subscriptionEndpoints } from './subscriptions'
import { boostTables } from './tables'
import { tabEndpoints } from './tabs'

export const boost: Feature = {
  tables: boostTables,
  seeds: [demoBoosts, demoSubscriptions, demoTabs],
  endpoints: [...boostEndpoints, ...subscriptionEndpoints, ...tabEndpoints],
  catchUp: renewSubscriptions,
  consoleActions: [endPeriodNow, giveFreeBoostBack],
  leaving: { erases: ['subscription.user_id', 'free_boost.user_id', 'premium_tab.user_id'] },
}
