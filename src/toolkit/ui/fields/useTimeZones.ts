import { useState } from 'react'
import { EVENT_APIS } from '@/core/api/endpoints'
import { get } from '@/core/api/post'
import { useRequest } from '@/toolkit/screens/useRequest'
import { plainChoices, type Choice } from '../choices/choice'

const readTimeZones = get(EVENT_APIS.TimeZone)

/** The server's time zones for a `SelectField`, loaded when first needed. */
export function useTimeZones(isNeeded = true): Choice<string>[] {
  const [wasNeeded, setNeeded] = useState(isNeeded)
  if (isNeeded && !wasNeeded) setNeeded(true)
  const { data } = useRequest(() => readTimeZones(), wasNeeded ? 'time zones' : null)
  return data?.length ? plainChoices(data.map(({ timezone }) => timezone)) : [{ label: 'No Item', value: '' }]
}
