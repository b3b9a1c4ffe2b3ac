/** "02:30 PM" as the "14:30" that a `DateField` takes; "" for what is no such time. */
export function fromTwelveHours(clock: string) {
  const [, hour, minutes, half] = /^(\d{1,2}):(\d\d) ?([AP])M$/i.exec(clock.trim()) ?? []
  if (!hour) return ''
  const hours = (Number(hour) % 12) + (half?.toUpperCase() === 'P' ? 12 : 0)
  return `${String(hours).padStart(2, '0')}:${minutes}`
}

/** The reverse. */
export function toTwelveHours(time: string) {
  const [hours = '', minutes] = time.split(':')
  if (!hours) return ''
  const hour = Number(hours) % 12 || 12
  return `${String(hour).padStart(2, '0')}:${minutes} ${Number(hours) < 12 ? 'AM' : 'PM'}`
}
