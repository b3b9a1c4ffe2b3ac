import { useNavigation } from '@react-navigation/native'
import { slot } from '@/core/slots'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'

/** Empties a form and opens it, so that nothing stays of an earlier record, or of an edit that was left. */
type Start = (navigation: Opener) => (dispatch: AppDispatch) => void

type Creation = 'listing' | 'post' | 'event' | 'deal' | 'job' | 'community'

declare module '@/core/slots' {
  interface Slots {
    /** The one way to begin each new thing. Its feature brings it. */
    startNew: { [Name in Creation]?: Start }
  }
}

/** Opens the empty form for something new: `startNew('event')`. */
export function useStartNew() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  return (what: Creation) => {
    const start = slot('startNew').find((starts) => starts[what])?.[what]
    if (start) dispatch(start(navigation))
  }
}
