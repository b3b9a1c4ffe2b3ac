import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, edge } from '@/toolkit/theme/tokens'
import { useKeyboardShown } from '../keyboard/useKeyboardShown'
import { Row, type BoxProps } from './Box'

/** The fixed row of buttons at the bottom of a screen. */
export function BottomBar(props: BoxProps) {
  const { bottom } = useSafeAreaInsets()
  // An open keyboard lies below it, not the edge of the phone.
  const inset = useKeyboardShown() ? 0 : bottom
  return (
    <Row
      ground="surface"
      gap={12}
      padX={edge}
      {...props}
      style={{ paddingTop: 8, paddingBottom: 8 + inset, borderTopWidth: 1, borderColor: colors.hairline }}
    />
  )
}
