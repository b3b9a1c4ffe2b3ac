import { isOn } from '@/toolkit/rules/presence'

/** What a host switches on and off, with the server's names for it. */
const switches = {
  /** Nobody joins once the event has been going on for two hours. */
  isClosed: 'required_approval',
  /** The host lets each guest in, or turns them away. */
  approvesGuests: 'rsvps_require_guest_approval',
  hasLimit: 'rsvps_max_capacity',
  /** No page edits it. */
  hasWaitlist: 'rsvps_enable_waitlist',
  showsGuests: 'require_guest_approval',
  showsGuestCount: 'show_guest_count',
  /** The questions stay while it is off. */
  hasQuestions: 'questionnaire_enable',
  hasCost: 'chip_in',
  hasTickets: 'ticket_availability',
} as const

type Switches = typeof switches

export type EventSettings = { [Name in keyof Switches]: boolean }

/** As they are sent and kept: "1" or "0". */
export type SettingFields = Record<Switches[keyof Switches], '0' | '1'>

const names = Object.keys(switches) as (keyof Switches)[]

export const readEventSettings = (sent: Partial<Record<keyof SettingFields, string>>) =>
  Object.fromEntries(names.map((name) => [name, isOn(sent[switches[name]])])) as EventSettings

export const eventSettingFields = (settings: EventSettings) =>
  Object.fromEntries(names.map((name) => [switches[name], settings[name] ? '1' : '0'])) as SettingFields
