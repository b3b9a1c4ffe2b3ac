import type { Resources } from '../resources'

/** What people have sent to those who run the marketplace, such as reports. The console page lists it. */
export interface ConsoleList {
  title: string
  /** Newest first. `person` sent it, and `at` is a server time. */
  entries(resources: Resources): { title: string; text: string; person: string; at: string }[]
}
