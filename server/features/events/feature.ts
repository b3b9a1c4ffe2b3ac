/*
 * Gathers the events feature into one object: its tables, demo seeds, endpoints, console actions
 * and what happens when an account leaves. No rules live here; each part comes from its own
 * module.
 */
import type { Feature } from '../../feature'
import { categoryEndpoint } from './categories'
import { demoEventAds } from './demo/demoEventAds'
import { demoEvents } from './demo/demoEvents'
import { eventActions } from './console'
import { listEndpoints } from './eventLists'
import { eventsLeaving } from './leaving'
import { commentEndpoints } from './page/comments'
import { guestListEndpoints } from './page/guestLists'
import { performerEndpoints } from './page/performers'
import { rsvpEndpoints } from './page/rsvps'
import { visitEndpoints } from './page/visits'
import { cancelEvent } from './save/cancelEvent'
import { findCoHost } from './save/findCoHost'
import { knownPerformers } from './save/performers'
import { saveEndpoints } from './save/saveEvent'
import { eventTables } from './tables'

/**
 * Modules that export a list of endpoints are spread, and single endpoints stand by themselves. An
 * endpoint added to one of those lists needs no change here, but a new module does.
 */
export const events: Feature = {
  tables: eventTables,
  seeds: [demoEvents, demoEventAds],
  endpoints: [
    categoryEndpoint,
    ...listEndpoints,
    ...visitEndpoints,
    ...rsvpEndpoints,
    ...guestListEndpoints,
    ...commentEndpoints,
    ...performerEndpoints,
    ...saveEndpoints,
    cancelEvent,
    findCoHost,
    knownPerformers,
  ],
  consoleActions: eventActions,
  leaving: eventsLeaving,
}
