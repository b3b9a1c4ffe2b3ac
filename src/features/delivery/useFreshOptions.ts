import { useEffect, useEffectEvent } from 'react'
import { useRequest } from '@/toolkit/screens/useRequest'
import { getDeliveryOptions } from './requests'
import { freshOptions } from './rules/options'
import type { WorkingOption } from './types'

/** Loads the options for a draft that has none yet. Returns whether they are on their way. */
export function useFreshOptions(isNeeded: boolean, onLoaded: (options: WorkingOption[]) => void) {
  const { data: catalogue, state } = useRequest(getDeliveryOptions, isNeeded ? 'options' : null, {
    reloadsOnReturn: true,
  })
  const loaded = useEffectEvent(onLoaded)
  useEffect(() => {
    if (catalogue) loaded(freshOptions(catalogue))
  }, [catalogue])
  return state === 'loading'
}
