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

/** "02:30 PM" as the 14:30 that a `DateField` takes. */
export function fieldTime(clock: string) {
  const [, hour = '', minutes, half] = /^(\d+):(\d+) ([AP]M)$/i.exec(clock) ?? []
  if (!hour) return ''
  const hours = (Number(hour) % 12) + (half?.toUpperCase() === 'PM' ? 12 : 0)
  return `${String(hours).padStart(2, '0')}:${minutes}`
}

/** The reverse: pages keep their hours on a clock of twelve. */
export function clockTime(time: string) {
  const [hours = '', minutes] = time.split(':')
  if (!hours) return ''
  const hour = Number(hours) % 12 || 12
  return `${String(hour).padStart(2, '0')}:${minutes} ${Number(hours) < 12 ? 'AM' : 'PM'}`
}
