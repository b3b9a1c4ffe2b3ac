import dayjs from 'dayjs'
import { dateFields, EVENT_DATE_FILTERS, type DateFilter } from '../rules/dateFilters'
import type { EventQuery, EventSummary } from '../types'

interface Tab {
  title: string
  /** What the server calls it. */
  tag: EventQuery['tag']
  /** For the lists that a mark adds to. */
  only?: (event: EventSummary) => boolean
}

export const TABS = [
  { title: 'ALL', tag: '1' },
  { title: 'GOING', tag: '2', only: (event) => event.going !== false },
  { title: 'SAVED', tag: '7', only: (event) => event.saved !== false },
  { title: 'PAST', tag: '3' },
] as const satisfies Tab[]

export type EventTab = (typeof TABS)[number]
export type TabTitle = EventTab['title']

/** The chips that narrow the lists, with their codes. */
export const typeChips = [
  { label: 'Online', code: '2' },
  { label: 'In Person', code: '3' },
  { label: 'Free', code: '1' },
] as const

type TypeCode = (typeof typeChips)[number]['code']

/** The date is always asked for, if only for all of them. */
const byDate = '5'

export interface EventFilter {
  types: readonly TypeCode[]
  date: DateFilter
  /** For "Select Date": 2026-07-05. */
  day: string
  /** Empty for all. */
  category_id: string
}

export const noFilter: EventFilter = { types: [], date: EVENT_DATE_FILTERS.ALL, day: '', category_id: '' }

/** The fields of a request for one page. With a keyword it is a search, even with an empty one: through all categories. */
export function buildEventQuery(
  tag: EventQuery['tag'],
  page: number,
  { types, date, day, category_id }: EventFilter,
  keyword?: string,
  zipcode = '',
  now = Date.now(),
): EventQuery {
  const chosen = typeChips.map(({ code }) => code).filter((code) => types.includes(code))
  return {
    zipcode,
    keyword: keyword ?? '',
    page,
    tag,
    ...(tag !== '3' && { filter: [...chosen, byDate].join(',') }),
    ...(keyword === undefined && { category_id }),
    ...dateFields(date, day, dayjs(now)),
  }
}
