import { later, type Feature, type ParamsOf } from '@/navigation/routes'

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
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const events = { routes } satisfies Feature
