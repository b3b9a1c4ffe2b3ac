import type { BusinessDay } from '@/features/people/businessHours'

/** One opening period, as it begins. */
const noTimes = { openTime: '', closeTime: '' }

/** A day is closed, open around the clock, or open in one period and more. */
export const toggleOpen = (day: BusinessDay): BusinessDay => ({
  ...day,
  isOpen: !day.isOpen,
  is24Hour: false,
  time: day.isOpen ? [] : [noTimes],
})

export const toggle24Hours = (day: BusinessDay): BusinessDay => ({
  ...day,
  isOpen: true,
  is24Hour: !day.is24Hour,
  time: day.is24Hour ? [noTimes] : [],
})

export const addPeriod = (day: BusinessDay): BusinessDay => ({ ...day, time: [...day.time, noTimes] })

export const removePeriod = (day: BusinessDay, position: number): BusinessDay => ({
  ...day,
  time: day.time.filter((_, index) => index !== position),
})

export const setTimes = (day: BusinessDay, position: number, times: Partial<typeof noTimes>): BusinessDay => ({
  ...day,
  time: day.time.map((period, index) => (index === position ? { ...period, ...times } : period)),
})
