import { EVENT_APIS } from '@/core/api/endpoints'
import { anyone } from '../../api/endpoints'
import { timeZones } from '../../maps/timeZones'

/** Where people of the neighbourhoods live. */
export const timeZoneEndpoints = [anyone(EVENT_APIS.TimeZone, {}, () => timeZones.map((timezone) => ({ timezone })))]
