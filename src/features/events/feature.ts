import { codeOf } from '@/features/content/kinds'
import type { Feature } from '@/navigation/registry'
import { eventKind } from './eventKind'
import { eventFormReducer } from './form/eventFormSlice'
import type { SettingsTab } from './form/settings/settingsTabs'

declare module '@/navigation/routes' {
  interface RouteParams {
    eventlist: undefined
    Eventlistlocation: undefined
    usereventlist: undefined
    /** With an id, it loads that event for editing. */
    CreateEventPage: { event_id?: string; communityId?: string } | undefined
    eventSettingPage: { quickAction?: SettingsTab; checksFirst?: boolean } | undefined
    eventreview: undefined
    eventanddealsform1: undefined
    eventform1: undefined
    eventform2: undefined
    eventform3: undefined
    eventdetails: { event_id: string }
    paricipantlist: { eventId: string }
    EventGuestsList: { eventId: string }
    EventCommentList: { eventId: string; startsInField?: boolean }
    HostAndCoHost: { eventId: string }
    /** `guestId` is that of the guest's row. */
    DisplayQuestionsData: { eventId: string; guestId: string }
  }
}

export const events = {
  routes: {
    eventlist: () => import('./list/EventList'),
    Eventlistlocation: () => import('./list/EventListLocation'),
    usereventlist: () => import('./mine/UserEventList'),
    CreateEventPage: () => import('./form/CreateEventPage'),
    eventSettingPage: () => import('./form/settings/EventSettingPage'),
    eventreview: () => import('./form/review/EventReview'),
    eventanddealsform1: () => import('./form/wizard/EventAndDealsForm1'),
    eventform1: () => import('./form/wizard/EventForm1'),
    eventform2: () => import('./form/wizard/EventForm2'),
    eventform3: () => import('./form/wizard/EventForm3'),
    eventdetails: () => import('./page/EventPage'),
    EventCommentList: () => import('./page/EventComments'),
    EventGuestsList: () => import('./guests/GuestList'),
    DisplayQuestionsData: () => import('./guests/Answers'),
    HostAndCoHost: () => import('./guests/Hosts'),
    paricipantlist: () => import('./guests/Performers'),
  },
  ids: {
    CreateEventPage: 'event_id',
    eventdetails: 'event_id',
    paricipantlist: 'eventId',
    EventGuestsList: 'eventId',
    EventCommentList: 'eventId',
    HostAndCoHost: 'eventId',
    DisplayQuestionsData: 'guestId',
  },
  slices: { eventForm: eventFormReducer },
  flows: [
    {
      drafts: ['eventForm'],
      begins: { CreateEventPage: () => true, eventform1: () => true },
      steps: ['eventSettingPage', 'eventreview', 'eventform2', 'eventform3'],
    },
  ],
  slots: {
    mediaOwners: {
      [codeOf('UploadPostType', 'event')]: {
        read: async (event_id) => (await import('./eventDetails')).getEventDetails({ event_id }),
        arrived: eventKind.created,
      },
    },
  },
} satisfies Feature
