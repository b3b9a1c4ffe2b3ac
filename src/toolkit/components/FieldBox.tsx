import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { colors, radii, textVariants } from '../theme'
import { Column, Row } from './Box'
import { Icon } from './Icon'
import { Text } from './Text'
import { useGlide } from './useGlide'

export interface FieldBoxProps {
  label: string
  /** With one, the label stands above the box and this inside. */
  placeholder?: string
  /** Leaves the label above to screen readers, where the placeholder says enough. */
  hideLabel?: boolean
  error?: string | null
  help?: string
  /** Drawn at the right end. */
  right?: ReactNode
}

interface Props extends FieldBoxProps {
  children: ReactNode
  isFocused?: boolean
  /** The label makes room for a value. */
  isRaised: boolean
  /** Lines of text that the box shows. */
  lines?: number
}

const moved = 14 / 12

/** The label lies where the value will stand, and moves up and shrinks to leave it that place. */
function FloatingLabel({ label, isRaised, top }: { label: string; isRaised: boolean; top: number }) {
  const raise = useGlide(isRaised ? 1 : 0)
  const between = (from: number, to: number) => raise.interpolate({ inputRange: [0, 1], outputRange: [from, to] })
  return (
    <View aria-hidden pointerEvents="none" style={{ position: 'absolute', top, left: -2, right: 0 }}>
      <Animated.Text
        numberOfLines={1}
        style={[
          textVariants.body,
          {
            color: colors.placeholder,
            paddingLeft: 2,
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

/** The frame of whatever is filled in: text fields and those that open a choice. */
export function FieldBox({
  label,
  placeholder,
  hideLabel,
  error,
  help,
  right,
  children,
  isFocused,
  isRaised,
  lines = 1,
}: Props) {
  const height = lines > 1 ? 32 + 20 * lines : 56
  const line = isFocused ? colors.action : error ? colors.error : colors.border
  return (
    <Column gap={4}>
      {placeholder !== undefined && !hideLabel && (
        <Text variant="title" aria-hidden style={{ marginBottom: 4 }}>
          {label}
        </Text>
      )}
      <Row
        gap={8}
        padX={12}
        ground="surface"
        radius="field"
        style={{ height: placeholder === undefined ? height : height - 8 }}
      >
        <View style={{ flex: 1, alignSelf: 'stretch' }}>
          {placeholder === undefined && <FloatingLabel label={label} isRaised={isRaised} top={lines > 1 ? 8 : 9} />}
          {children}
        </View>
        {right}
        {/* Lies over the box, so that a thicker line moves nothing. */}
        <View
          pointerEvents="none"
          style={[
            StyleSheet.absoluteFill,
            { borderRadius: radii.field, borderWidth: isFocused ? 2 : 1, borderColor: line },
          ]}
        />
      </Row>
      {error ? (
        <Row gap={4} align="start" role="alert">
          <View style={{ paddingTop: 1 }}>
            <Icon name="alert-circle" size={14} color={colors.error} />
          </View>
          <Text variant="note" color="error" style={{ flex: 1 }}>
            {error}
          </Text>
        </Row>
      ) : help ? (
        <Text variant="note" color="secondary">
          {help}
        </Text>
      ) : null}
    </Column>
  )
}
