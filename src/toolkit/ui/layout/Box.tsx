import type { ReactNode, Ref } from 'react'
import { Platform, View, type StyleProp, type ViewInstance, type ViewProps, type ViewStyle } from 'react-native'
import { colors, radii, type Color, type Radius, type Space } from '@/toolkit/theme/tokens'

const places = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  between: 'space-between',
  stretch: 'stretch',
} as const

export interface BoxProps extends Omit<ViewProps, 'style'> {
  children?: ReactNode
  gap?: Space
  /** Padding on all sides; `padX` and `padY` override it. */
  pad?: Space
  padX?: Space
  padY?: Space
  /** Alignment of the children across the main axis. */
  align?: Exclude<keyof typeof places, 'between'>
  /** Distribution of the children along the main axis. */
  justify?: Exclude<keyof typeof places, 'stretch'>
  /** Takes the remaining space. */
  fill?: boolean
  wrap?: boolean
  ground?: Color
  radius?: Radius
  style?: StyleProp<ViewStyle>
  ref?: Ref<ViewInstance>
}

/**
 * For a box with a label of its own, which an iPhone's screen reader passes over otherwise. Android has no view for it at all,
 * and its screen reader would take what is `accessible` out of the button around it.
 */
const whole = Platform.select<ViewProps>({ ios: { accessible: true }, android: { collapsable: false } })

function Box({
  direction,
  gap,
  pad,
  padX = pad,
  padY = pad,
  align,
  justify,
  fill,
  wrap,
  ground,
  radius,
  style,
  ...rest
}: BoxProps & { direction: 'row' | 'column' }) {
  return (
    <View
      {...((rest.role === 'img' || rest.role === 'progressbar') && whole)}
      {...rest}
      style={[
        {
          flexDirection: direction,
          gap,
          paddingHorizontal: padX,
          paddingVertical: padY,
          alignItems: align && places[align],
          justifyContent: justify && places[justify],
          flexWrap: wrap ? 'wrap' : undefined,
          backgroundColor: ground && colors[ground],
          borderRadius: radius && radii[radius],
        },
        fill && { flex: 1, minWidth: 0 },
        style,
      ]}
    />
  )
}

export const Row = (props: BoxProps) => <Box align="center" {...props} direction="row" />

export const Column = (props: BoxProps) => <Box {...props} direction="column" />
