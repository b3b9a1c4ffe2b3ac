import { useEffect, useState, type ReactNode } from 'react'
import { Platform, RefreshControl } from 'react-native'
import { colors } from '../theme/tokens'

export interface PullToReloadProps {
  busy: boolean
  onPull: () => void
  /** The height of a header that lies over the content. */
  offset?: number
  /** On Android and in the browser, the scroll view puts itself here. */
  children?: ReactNode
}

const isIos = Platform.OS === 'ios'

/** The `refreshControl` of a scroll view. `List` and `LoadedPage` have it built in. */
export function PullToReload({ busy, onPull, offset, ...fromScrollView }: PullToReloadProps) {
  const [isPulled, setPulled] = useState(false)
  useEffect(() => {
    if (busy || !isPulled) return
    // Some lists begin to load only once their screen has been drawn again.
    const timer = setTimeout(() => setPulled(false), 100)
    return () => clearTimeout(timer)
  }, [busy, isPulled])

  return (
    <RefreshControl
      {...fromScrollView}
      // Without a pull, an iPhone would move the list to show its sign, wherever that stands or glides.
      refreshing={isPulled || (busy && !isIos)}
      onRefresh={() => {
        setPulled(true)
        onPull()
      }}
      // An iPhone would want the list pulled so much further.
      progressViewOffset={isIos && !isPulled ? 0 : offset}
      colors={[colors.action]}
      tintColor={colors.action}
    />
  )
}
