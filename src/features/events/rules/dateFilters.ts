import dayjs from 'dayjs'

/** What a list of events can be narrowed to by date, as the server is told it. */
export const EVENT_DATE_FILTERS = {
  ALL: '1',
  TODAY: '2',
  THIS_WEEK: '3',
  THIS_MONTH: '4',
  NEXT_MONTH: '5',
  SELECT_DATE: '6',
} as const

export type DateFilter = (typeof EVENT_DATE_FILTERS)[keyof typeof EVENT_DATE_FILTERS]

const { ALL, TODAY, THIS_WEEK, THIS_MONTH, NEXT_MONTH, SELECT_DATE } = EVENT_DATE_FILTERS

/** The fields of a request that tell the date. They are days and months of the phone's clock. */
export function dateFields(date_filter: DateFilter, chosenDay: string, now = dayjs()) {
  const today = now.format('YYYY-MM-DD')
  const month = date_filter === NEXT_MONTH ? now.add(1, 'month') : now
  const isMonth = date_filter === THIS_MONTH || date_filter === NEXT_MONTH
  const select_date = isMonth ? month.format('YYYY-MM') : date_filter === SELECT_DATE ? chosenDay : today
  return { today_date: today, date_filter, select_date }
}

interface Asked {
  date_filter: DateFilter
  today_date: string
  /** A day, or a month. */
  select_date?: string
}

/** The first and the last day that such a request means. Undefined for all days. */
export function daysAsked({ date_filter, today_date, select_date = today_date }: Asked): [string, string] | undefined {
  switch (date_filter) {
    case ALL:
      return undefined
    case TODAY:
      return [today_date, today_date]
    case THIS_WEEK: {
      // Weeks end with Sunday.
      const daysLeft = (7 - dayjs(today_date).day()) % 7
      return [today_date, dayjs(today_date).add(daysLeft, 'day').format('YYYY-MM-DD')]
    }
    case THIS_MONTH:
    case NEXT_MONTH:
      return [`${select_date.slice(0, 7)}-01`, `${select_date.slice(0, 7)}-31`]
    case SELECT_DATE:
      return [select_date, select_date]
  }
}
