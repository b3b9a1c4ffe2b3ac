import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { colors, largestInRow, radii, textVariants } from '@/toolkit/theme/tokens'
import { Column, Row } from '../layout/Box'
import { useGlide } from '../motion/useGlide'
import { Text } from '../text/Text'
import type { FieldNotes } from './Field'

export interface FieldBoxProps extends FieldNotes {
  label: string
  /** With a placeholder, the label moves from the inside of the box to above it. */
  placeholder?: string
  /** Keeps the label above the box for screen readers only. */
  hideLabel?: boolean
  /** Stands before the value, as a currency's sign does. */
  prefix?: string
  /** Drawn at the left end, such as a logo. */
  left?: ReactNode
  /** Drawn at the right end. */
  right?: ReactNode
}

interface Props extends Omit<FieldBoxProps, 'help'> {
  children: ReactNode
  focused?: boolean
  marked?: boolean
  /** Shows that its value can't be edited. */
  locked?: boolean
  /** Moves the label up to make room for a value. */
  raised: boolean
  /** Visible lines of text. */
  lines?: number
  /** Gets higher when its content needs more than those. */
  grows?: boolean
}

const moved = 14 / 12

/** A label in the place of the value, which shrinks and moves up to make room for it. */
function FloatingLabel({ label, raised, top }: { label: string; raised: boolean; top: number }) {
  const raise = useGlide(raised ? 1 : 0)
  const between = (from: number, to: number) => raise.interpolate({ inputRange: [0, 1], outputRange: [from, to] })
  // The text is cut by its full size. Drawn smaller, more of it has room.
  const width = `${raised ? 100 * moved : 100}%` as const
  return (
    <View aria-hidden pointerEvents="none" style={{ position: 'absolute', top, left: -2, right: 0 }}>
      <Animated.Text
        numberOfLines={1}
        // With more, it would reach into the value below.
        maxFontSizeMultiplier={1.2}
        style={[
          textVariants.body,
          {
            color: colors.placeholder,
            paddingLeft: 2,
            width,
            // In the browser, a single line is otherwise as wide as what is around it at most.
            maxWidth: width,
            transformOrigin: 'left top',
            transform: [{ translateY: between(18 - top, 0) }, { scale: between(1, 1 / moved) }],
          },
        ]}
      >
        {label}
      </Animated.Text>
    </View>
  )
}

/** The look that most fields share: label and border. */
export function FieldBox(props: Props) {
  const { label, placeholder, hideLabel, error, prefix, left, right, children } = props
  const { focused, marked, locked, raised, lines = 1, grows } = props
  const height = (lines > 1 ? 32 + 20 * lines : 56) - (placeholder === undefined ? 0 : 8)
  const line = error || marked ? colors.error : focused ? colors.action : colors.border
  return (
    <Column gap={8}>
      {placeholder !== undefined && !hideLabel && (
        <Text variant="title" aria-hidden maxFontSizeMultiplier={largestInRow}>
          {label}
        </Text>
      )}
      <Row
        gap={8}
        padX={12}
        ground={locked ? 'page' : 'surface'}
        radius="field"
        style={grows ? { minHeight: height } : { height }}
      >
        {left}
        {prefix && (
          <Text aria-hidden lines={1}>
            {prefix}
          </Text>
        )}
        <View style={{ flex: 1, alignSelf: 'stretch' }}>
          {placeholder === undefined && <FloatingLabel label={label} raised={raised} top={lines > 1 ? 8 : 9} />}
          {children}
        </View>
        {right}
        {/* Lies over the box, so that a thicker line moves nothing. */}
        <View
          pointerEvents="none"
          style={[
            StyleSheet.absoluteFill,
            { borderRadius: radii.field, borderWidth: focused ? 2 : 1, borderColor: line },
          ]}
        />
      </Row>
    </Column>
  )
}
