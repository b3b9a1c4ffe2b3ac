import type { ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/**
 * The room below a page that reaches the lower edge of the phone: Android's buttons lie there, and take every touch. A footer
 * leaves it itself, and so does a page without padding.
 */
export function usePageEnd({ footer, pad }: { footer?: ReactNode; pad: number }) {
  const { bottom } = useSafeAreaInsets()
  return { marginBottom: footer || pad === 0 ? 0 : bottom }
}
