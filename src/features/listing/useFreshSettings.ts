import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch, useSettings } from '@/core/store/hooks'
import { preloadHelpList } from '@/features/help/helpSlice'

/** The settings that decide what a step offers. They and the list of help pages are asked for again when it opens. */
export function useFreshSettings() {
  const dispatch = useAppDispatch()
  useEffect(() => {
    void dispatch(fetchSettings())
    void dispatch(preloadHelpList())
  }, [dispatch])
  return useSettings()
}
