export { eventDetails, openEvent } from './openEvent'
