import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { keptDate, pickable, typedDate, type DateFieldProps } from './dateFieldProps'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 6, 5, 14, 7) }))
afterEach(() => void vi.useRealTimers())

test.each<[Partial<DateFieldProps> & Pick<DateFieldProps, 'mode'>, string]>([
  [{ mode: 'date' }, '2026-07-05'],
  [{ mode: 'date', value: '2026-08-01' }, '2026-08-01'],
  [{ mode: 'date', min: '2026-07-09' }, '2026-07-09'],
  [{ mode: 'date', max: '2026-06-30' }, '2026-06-30'],
  [{ mode: 'datetime', min: '2026-07-09 18:30:00' }, '2026-07-09 18:30:00'],
  [{ mode: 'time', minuteStep: 15 }, '14:15'],
  [{ mode: 'time', minuteStep: 15, value: '09:30' }, '09:30'],
])('at 14:07 on 2026-07-05, the wheels for %j stand at %s', ({ value = '', ...field }, start) => {
  expect(keptDate(field.mode, pickable({ value, ...field }))).toBe(start)
})

test.each([
  ['0027-03-05', '2026-07-05', undefined, '2027-03-05'],
  ['0027-03-05T19:30', '2026-07-05T14:07', undefined, '2027-03-05T19:30'],
  ['0090-03-07', undefined, '2026-07-05', '1990-03-07'],
  ['2025-07-05', '2026-07-05', undefined, '2025-07-05'],
  ['0025-07-05', '2026-07-05', undefined, '2025-07-05'],
  ['23:59', undefined, undefined, '23:59'],
])('%s, typed between %s and %s, is read as "%s"', (typed, earliest, latest, read) =>
  expect(typedDate(typed, earliest, latest)).toBe(read),
)
