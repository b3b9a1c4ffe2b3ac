import type { Resources } from '../resources'

interface Entry {
  title: string
  text: string
  /** Who sent it. */
  person: string
  /** A server time. */
  at: string
  /** What they have sent with it, for the reviewer alone: the names of pictures that `picture` gives. */
  pictures?: { name: string; label: string }[]
}

/** What people have sent to those who run the marketplace, such as reports. The console page lists it. */
export interface ConsoleList {
  title: string
  /** Newest first. */
  entries(resources: Resources): Entry[]
  /** The content of a picture. It has no public address: only the console's own page can ask for it. */
  picture?(resources: Resources, name: string): Uint8Array | undefined
}
