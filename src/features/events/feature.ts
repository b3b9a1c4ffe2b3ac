import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { eventFormReducer } from './form/eventFormSlice'
import { startEvent } from './startEvent'

const routes = later(
  'Events',
  'eventanddealsform1',
  'CreateEventPage',
  'eventform1',
  'eventform2',
  'eventform3',
  'eventreview',
  'eventdetails',
  'paricipantlist',
  'eventlist',
  'Eventlistlocation',
  'eventSettingPage',
  'EventGuestsList',
  'usereventlist',
  'HostAndCoHost',
  'EventCommentList',
  'DisplayQuestionsData',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    /** With an id, it loads that event for editing. */
    CreateEventPage: { event_id?: string } | undefined
    eventdetails: { event_id: string; edit?: boolean }
    paricipantlist: { eventId: string }
    EventGuestsList: { eventId: string }
    EventCommentList: { eventId: string }
  }
}

export const events = {
  routes,
  ids: {
    CreateEventPage: 'event_id',
    eventdetails: 'event_id',
    paricipantlist: 'eventId',
    EventGuestsList: 'eventId',
    EventCommentList: 'eventId',
  },
  slices: { eventForm: eventFormReducer },
  slots: { startNew: { event: startEvent } },
} satisfies Feature
