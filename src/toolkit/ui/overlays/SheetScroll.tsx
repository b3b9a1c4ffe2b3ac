import { ScrollView, type ScrollViewProps, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The empty room below what a bottom sheet holds. */
export const useSheetEnd = () => useSafeAreaInsets().bottom + 24

interface Props extends Omit<ScrollViewProps, 'style' | 'contentContainerStyle'> {
  contentStyle?: ViewStyle
}

/**
 * Ends a bottom sheet that can hold more than fits. It scrolls down to the edge of the screen, so that a line that is cut
 * off there doesn't look like the last one.
 */
export function SheetScroll({ contentStyle, ...props }: Props) {
  const end = useSheetEnd()
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      style={{ flexGrow: 0, marginBottom: -end }}
      contentContainerStyle={[contentStyle, { paddingBottom: end }]}
    />
  )
}
