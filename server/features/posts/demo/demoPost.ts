import type { Neighbour } from '../../accounts/demoPeople'
import type { Thing } from '../../product/demo/demoProducts'

/** What a post's button opens: one of its author's things by its name, the author's store, or a page elsewhere. */
export type Opens =
  | 'store'
  | { product: Thing }
  | { event: string }
  | { deal: string }
  | { job: string }
  /** News have no button, and their address stands in the text. */
  | { link: string; news?: boolean }

/** A comment, and what was answered to it. */
export type Said = [who: Neighbour, text: string, ...answers: [who: Neighbour, text: string][]]

export interface DemoPost {
  /** For those that others link to. The rest are numbered. */
  id?: string
  author: Neighbour
  hoursAgo: number
  title: string
  /** HTML. */
  text?: string
  pictures?: readonly string[]
  /** The pottery video comes before the pictures. */
  hasVideo?: boolean
  opens?: Opens
  keywords?: string
  /** How many neighbours like it. */
  likes?: number
  shares?: number
  /** The first comment first. */
  thread?: Said[]
}
