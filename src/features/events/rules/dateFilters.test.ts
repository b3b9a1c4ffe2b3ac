import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { dateFields, daysAsked, EVENT_DATE_FILTERS } from './dateFilters'

const { ALL, TODAY, THIS_WEEK, THIS_MONTH, NEXT_MONTH, SELECT_DATE } = EVENT_DATE_FILTERS

test.each([
  [ALL, '2026-01-31', undefined],
  [TODAY, '2026-01-31', ['2026-01-31', '2026-01-31']],
  // It is a Saturday.
  [THIS_WEEK, '2026-01-31', ['2026-01-31', '2026-02-01']],
  [THIS_MONTH, '2026-01', ['2026-01-01', '2026-01-31']],
  [NEXT_MONTH, '2026-02', ['2026-02-01', '2026-02-31']],
  [SELECT_DATE, '2026-03-08', ['2026-03-08', '2026-03-08']],
] as const)('the date option %s sends %s and means %j', (option, select_date, days) => {
  // In UTC, this evening belongs to the next day and month.
  const fields = dateFields(option, '2026-03-08', dayjs('2026-01-31T21:00:00'))
  expect(fields).toEqual({ today_date: '2026-01-31', date_filter: option, select_date })
  expect(daysAsked(fields)).toEqual(days)
})

test('on a Sunday, the week is nearly over', () => {
  expect(daysAsked({ date_filter: THIS_WEEK, today_date: '2026-02-01' })).toEqual(['2026-02-01', '2026-02-01'])
})
