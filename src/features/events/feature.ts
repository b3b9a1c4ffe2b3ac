import { later, type Feature, type ParamsOf } from '@/navigation/registry'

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
    eventdetails: { event_id: string; edit?: boolean }
    paricipantlist: { eventId: string }
    EventGuestsList: { eventId: string }
    EventCommentList: { eventId: string }
  }
}

export const events = {
  routes,
  ids: { eventdetails: 'event_id', paricipantlist: 'eventId', EventGuestsList: 'eventId', EventCommentList: 'eventId' },
} satisfies Feature
