import type { ReactNode } from 'react'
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

/** The `refreshControl` of a scroll view. `List` and `LoadedPage` have it built in. */
export const PullToReload = ({ busy, onPull, offset, ...fromScrollView }: PullToReloadProps) => (
  <RefreshControl
    {...fromScrollView}
    refreshing={busy}
    onRefresh={onPull}
    // An iPhone would want the list pulled so much further.
    progressViewOffset={Platform.OS === 'ios' && !busy ? 0 : offset}
    colors={[colors.action]}
    tintColor={colors.action}
  />
)
