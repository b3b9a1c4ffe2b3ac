import { useEffect } from 'react'
import { askBeforeClosing } from '@/platform/askBeforeClosing'

/** Lets the browser ask before a reload, or closing the page, gives up what was entered. Back has a question of its own. */
export function useClosingGuard(hasWork: boolean) {
  useEffect(() => (hasWork ? askBeforeClosing() : undefined), [hasWork])
}
