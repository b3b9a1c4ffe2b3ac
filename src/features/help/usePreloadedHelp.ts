import { useEffect } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { preloadHelpList } from './helpSlice'

/** For a screen with links to help pages: asks in the background which of them are published. */
export function usePreloadedHelp() {
  const dispatch = useAppDispatch()
  useEffect(() => void dispatch(preloadHelpList()), [dispatch])
}
