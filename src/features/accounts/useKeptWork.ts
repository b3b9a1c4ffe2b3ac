import { slot } from '@/core/slots'
import { useAppSelector } from '@/core/store/hooks'
import type { AppState } from '@/core/store/state'

declare module '@/core/slots' {
  interface Slots {
    /** Whether the device keeps something that its person has saved for later. */
    keepsWork: (state: AppState) => boolean
  }
}

/** Whether something that was saved for later is lost with a logout. */
export const useKeptWork = () => useAppSelector((state) => slot('keepsWork').some((keeps) => keeps(state)))
