import type { EVENT_APIS } from '@/core/api/endpoints'
import type { ReviewState } from '@/features/content/rules/reviewState'
import type { PaidRecord } from '@/features/payments/types'
import type { Person, PublicUser } from '@/features/people/types'
import type { Media } from '@/toolkit/rules/media'
import type { Question } from '@/toolkit/rules/questions'
import type { TextBlock } from '@/toolkit/rules/textBlocks'
import type { DateFilter } from './rules/dateFilters'
import type { GuestDecision } from './rules/eventCodes'
import type { EventSettings, SettingFields } from './rules/eventSettings'

/** An event as lists have it. Its times are the wall clock of its `timezone`: "2026-03-01 17:05:00". */
export interface EventRow {
  event_id: string
  /** The owner. */
  user_id: string
  event_name: string
  /** HTML. */
  description: string
  start_date: string
  start_time: string
  end_date: string
  end_time: string
  timezone: string
  /** Read by `readReview`. */
  event_status: string
  /** Addresses of the pictures and videos. */
  image: string[]
  path_images: string[]
  /** JSON text: the stills of the videos. */
  video_thumb: string
  sellerDetails: { seller_name: string; profile: string }
  /** The user_ids of the co-hosts, joined by commas. */
  co_organiger_email: string
  /** Holds what the event's QR code says. */
  qrcode: string
  sharable_link: string
  /** What it is to the one who asks: "1" or "0". */
  is_wishlist: string
  is_interested: string
  is_going: string
  /** What the host says to that: "0" waits, "1" yes, "2" no. Lists may leave it out. */
  guest_approval_status?: string
}

/** A host or co-host. */
export interface EventHost extends PublicUser {
  /** The user_id once more. */
  id: string
  /** Of co-hosts, and only for the owner. */
  email?: string
}

/** Somebody who performs. Those without an account have no `user_id`. */
export interface PerformerRecord {
  /** Of the invitation. */
  id: string
  user_id: string
  participate_name: string
  profile: string
  verified?: string
  is_subscription?: string
  /** What they tell the audience. */
  accept_note: string
  /** Only for the owner, who is also told of those who haven't accepted yet: theirs is "0". */
  is_accepted?: string
}

/** What the host has set. */
export interface EventSetting extends Omit<SettingFields, 'chip_in' | 'ticket_availability'> {
  event_user_setting_id: string
  /** JSON text: a list of questions. */
  questionnaire: string
}

export interface EventChipIn {
  id: string
  chip_in: string
  cost_per_person: string
  venmo_username: string
  cash_app_tag: string
  paypal_username: string
}

/** Another date of an event. */
export type EventDateRecord = Pick<EventRow, 'event_id' | 'start_date' | 'start_time' | 'timezone'>

/** An event as its page has it. */
export interface EventRecord extends EventRow {
  /** Why it was cancelled. */
  cancel_reason: string
  /** "1" online, "2" in person. */
  type: string
  /** "1" public, "2" private. */
  event_privacy: string
  category_id: string
  category_name: string
  /** Where an online event takes place. Empty for those who aren't told. */
  link: string
  /** JSON text, see `readVenue`. Empty for an online event, and no more than the town for those who aren't told the place. */
  venue: string
  max_attendance: string
  ticket_availability: string
  ticket_link: string
  /** JSON text: a list. */
  tags?: string
  event_user_setting: EventSetting | null
  event_chip_in: EventChipIn
  host?: EventHost
  co_email: EventHost[]
  host_count: string
  /** All who wait or are approved, with whomever they bring: as people, and as the places that they take. */
  total_going: string
  total_going_user: string
  /** How many more the asker brings. */
  guest_user: string
  /** The asker's invitation to perform. Empty if there is none. */
  participate: { participate_id: string; accept_note: string }
  is_invitation: string
  is_participate: string
  participate_count: string
  participate_list: PerformerRecord[]
  upcomming_event: EventDateRecord[]
  /** What an edit sends back of the media that it keeps. */
  old_image: string
  old_video_thumb: string
  /** For the owner, once the fee of its category has been paid. */
  paidDetails?: { id: string }
}

/** The plain record that all lists and pages of events have in common. */
export interface EventSummary {
  event_id: string
  user_id: string
  event_name: string
  /** How its description begins. */
  opening: TextBlock[]
  media: Media[]
  start_date: string
  start_time: string
  end_time: string
  timezone: string
  review: ReviewState | undefined
  host: { name: string; picture: string }
  /** Their user_ids. */
  coHosts: string[]
  qrcode: string
  sharable_link: string
  /** What it is to the viewer. Undefined where the row doesn't tell, as on a store page. */
  saved?: boolean
  interested?: boolean
  /** The viewer has said that they come, and what the host says to it. */
  going?: boolean
  decision: GuestDecision | undefined
}

/** Where people meet. Online events have none, and all of it is empty. */
export interface Venue {
  /** The place is still to be decided. */
  isUndecided: boolean
  venue_name: string
  address: string
  zipcode: string
  city: string
  state: string
}

/** The host or a co-host. */
export interface Host extends Person {
  /** Of co-hosts, and only for the owner. */
  email?: string
}

/** Somebody who performs. Those without an account have no `user_id`. */
export interface Performer extends Person {
  /** What they tell the audience. */
  note: string
  /** They haven't accepted yet. Only the owner is told of them. */
  isInvited: boolean
}

/** The fields of an event's page that need no reading. All are texts. */
export const plainTexts = [
  ...(['end_date', 'description', 'cancel_reason', 'type', 'event_privacy', 'category_id', 'category_name'] as const),
  ...(['link', 'max_attendance', 'ticket_link'] as const),
  ...(['cost_per_person', 'venmo_username', 'cash_app_tag', 'paypal_username'] as const),
]

/** What an event's page and its form know of it. Made by `readEventDetails`. */
export interface EventDetails
  extends
    EventSummary,
    EventSettings,
    Record<(typeof plainTexts)[number], string>,
    Pick<EventRecord, 'path_images' | 'video_thumb'> {
  venue: Venue
  tags: string[]
  questions: readonly Question[]
  /** The host, and then the co-hosts. */
  hosts: Host[]
  hostCount: number
  /** All who are going, with whomever they bring, and the places that they take. */
  guestCount: number
  placesTaken: number
  /** How many more the viewer brings. */
  guests: number
  /** The viewer's invitation to perform, without an id if there is none. */
  invitation: EventRecord['participate']
  /** The viewer neither performs nor was invited, and may have the host's code. */
  mayEnterCode: boolean
  performers: Performer[]
  performerCount: number
  otherDates: EventDateRecord[]
  /** The fee of its category has been paid. */
  hasPaid: boolean
  /** What an edit sends back as it came. */
  sentBack: { event_status: string; event_user_setting_id: string; chip_in_id: string }
}

export interface EventCategory {
  category_id: string
  category_name: string
  category_image: string
  /** "1" if an event in it costs `listing_price`. */
  paid_listing: string
  listing_price: string
}

/** Days and months are those of the phone's clock. */
export type EventQuery = {
  zipcode: string
  keyword: string
  page: number
  /** "1" all, "2" going, "7" saved, "3" past. */
  tag: '1' | '2' | '3' | '7'
  /** "2026-03-01" */
  today_date: string
  /** Joined by commas: "1" free, "2" online, "3" in person, "5" by date. */
  filter?: string
  date_filter: DateFilter
  /** "2026-03-01", or "2026-03" for a month. */
  select_date: string
  category_id?: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [EVENT_APIS.GET_EVENT_DETAILS]: { fields: { event_id: string }; answer: EventRecord }
    [EVENT_APIS.VIEWED_EVENT]: { fields: { event_id: string; viewed: '1' } }
    [EVENT_APIS.EVENT_CATEGORY_LIST]: { answer: EventCategory[] }
    [EVENT_APIS.ALL_EVENTS_LIST]: { fields: EventQuery; answer: EventRow[] }
    /** The user's own. */
    [EVENT_APIS.GET_EVENT_LIST]: { answer: (EventRow & PaidRecord)[] }
    [EVENT_APIS.SELLEREVENTLIST]: { fields: { seller_id: string }; answer: Partial<EventRow>[] }
    [EVENT_APIS.UPCOMING_EVENTS_LIST]: {
      fields: { today_date: string; zipcode: string; category_id: string; page: number; filter?: string }
      answer: EventDateRecord[]
    }
    [EVENT_APIS.WISH_LIST_EVENT]: { fields: { event_id: string; wishlist: '0' | '1' } }
    /** What the user has saved. */
    [EVENT_APIS.EVENTS_AND_DEALS_WISHLIST]: { answer: EventRow[] }
  }
}
