/*
 * Registers the tables, demo listings and endpoints for sharing with the backend as one feature.
 */
import type { Feature } from '../../feature'
import { demoHiddenListings } from './demoHiddenListings'
import { shareEndpoints } from './shares'
import { sharingTables } from './tables'

export const sharing: Feature = { tables: sharingTables, seeds: [demoHiddenListings], endpoints: shareEndpoints }
