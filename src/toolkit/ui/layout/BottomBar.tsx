import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, edge } from '@/toolkit/theme/tokens'
import { Row, type BoxProps } from './Box'

/** The fixed row of buttons at the bottom of a screen. */
export const BottomBar = (props: BoxProps) => (
  <Row
    ground="surface"
    gap={12}
    padX={edge}
    {...props}
    style={{
      paddingTop: 8,
      paddingBottom: 8 + useSafeAreaInsets().bottom,
      borderTopWidth: 1,
      borderColor: colors.hairline,
    }}
  />
)
