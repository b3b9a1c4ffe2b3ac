import { useEffect, useEffectEvent } from 'react'
import { AppState, type AppStateStatus } from 'react-native'

interface Props {
  doOnBackground?: () => void
  doOnActive?: () => void
}

/** Draws nothing; reports when the app goes to the background and comes back. */
export function AppStateHandler({ doOnBackground, doOnActive }: Props) {
  const onChange = useEffectEvent((before: AppStateStatus, now: AppStateStatus) => {
    if (now === 'background') doOnBackground?.()
    if (now === 'active' && (before === 'inactive' || before === 'background')) doOnActive?.()
  })

  useEffect(() => {
    let last = AppState.currentState
    const changes = AppState.addEventListener('change', (now) => {
      onChange(last, now)
      last = now
    })
    return () => changes.remove()
  }, [])

  return null
}
