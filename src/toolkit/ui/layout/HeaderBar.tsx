import { useState, type ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, edge, textVariants } from '@/toolkit/theme/tokens'
import { BackButton } from '../buttons/BackButton'
import { Text } from '../text/Text'
import { Column, Row } from './Box'
import { useIsNarrow } from './useIsNarrow'

interface Props {
  title: string
  /** Sets the title smaller, and gives it all the free room, on the smallest phones, which would cut it. */
  hasLongTitle?: boolean
  subtitle?: string
  /** The controls at the right leave a centred title too little room, so it stands between them and the arrow. */
  hasWideControls?: boolean
  /** False hides the arrow. To change what it does, use `useBack`. */
  hasBack?: boolean
  /** Makes the arrow stay and say why. The system's Back still leaves, so that nobody is locked in. */
  refuseBack?: () => void
  /** Drawn right after the title. */
  titleIcon?: ReactNode
  /** In the place of the arrow. */
  left?: ReactNode
  right?: ReactNode
}

const arrow = 18

/** The bar at the top of a screen. It also covers the phone's status bar. */
export function HeaderBar({
  title,
  hasLongTitle,
  subtitle,
  hasWideControls,
  hasBack = true,
  refuseBack,
  titleIcon,
  left,
  right,
}: Props) {
  const { top } = useSafeAreaInsets()
  const isTight = useIsNarrow() && hasLongTitle
  /** Width of the right side. The left side gets the same, so that the title stays centred. */
  const [side, setSide] = useState(arrow)

  return (
    <Row
      ground="surface"
      padX={edge}
      gap={12}
      style={{ minHeight: 50 + top, paddingTop: top, borderBottomWidth: 1, borderColor: colors.hairline }}
    >
      <Row style={{ minWidth: isTight || hasWideControls ? arrow : side }}>
        {left ?? (hasBack && <BackButton refuse={refuseBack} />)}
      </Row>
      <Column fill align="center">
        <Row gap={4} style={{ maxWidth: '100%' }}>
          {title ? (
            <Text
              variant="header"
              lines={1}
              accessibilityRole="header"
              style={[{ flexShrink: 1 }, isTight && { fontSize: textVariants.heading.fontSize }]}
            >
              {title}
            </Text>
          ) : null}
          {titleIcon}
        </Row>
        {subtitle ? (
          <Text lines={1} style={{ marginTop: -4 }}>
            {subtitle}
          </Text>
        ) : null}
      </Column>
      <Row
        gap={16}
        justify="end"
        onLayout={({ nativeEvent }) => setSide(nativeEvent.layout.width)}
        style={{ minWidth: arrow }}
      >
        {right}
      </Row>
    </Row>
  )
}
