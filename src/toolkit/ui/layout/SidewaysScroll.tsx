import type { Ref } from 'react'
import { ScrollView, type ScrollViewInstance, type ScrollViewProps } from 'react-native'

export interface SidewaysScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollViewInstance>
}

/**
 * A row that scrolls sideways and is as high as what it holds. With a second list that `scrollsToTop`, a tap on an iPhone's
 * status bar does nothing.
 */
export const SidewaysScroll = ({ style, ...props }: SidewaysScrollProps) => (
  <ScrollView
    horizontal
    scrollsToTop={false}
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    {...props}
    style={[{ flexGrow: 0 }, style]}
  />
)
