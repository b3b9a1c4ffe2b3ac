import { expect, test } from 'vitest'
import type { BusinessDay } from '@/features/people/businessHours'
import { toggle24Hours, toggleOpen } from './editDay'

const closed: BusinessDay = { day: 'Monday', isOpen: false, is24Hour: false, time: [] }
const allDay = { ...closed, isOpen: true, is24Hour: true }
const toFill = { ...closed, isOpen: true, time: [{ openTime: '', closeTime: '' }] }

test('a day is closed, open around the clock, or has a period to fill in', () => {
  expect([closed, allDay, toFill].map(toggleOpen)).toEqual([toFill, closed, closed])
  expect([closed, allDay, toFill].map(toggle24Hours)).toEqual([allDay, toFill, allDay])
})
