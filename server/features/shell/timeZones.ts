import { EVENT_APIS } from '@/core/api/endpoints'
import { anyone } from '../../api/endpoints'

/** Where people of the neighbourhoods live, from east to west. */
const timeZones = [
  'America/New_York',
  'America/Chicago',
  'America/Denver',
  'America/Phoenix',
  'America/Los_Angeles',
  'America/Anchorage',
  'Pacific/Honolulu',
]

export const timeZoneEndpoints = [anyone(EVENT_APIS.TimeZone, {}, () => timeZones.map((timezone) => ({ timezone })))]
