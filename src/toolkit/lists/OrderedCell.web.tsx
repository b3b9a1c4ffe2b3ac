import type { Ref } from 'react'
import { View, type ViewProps, type ViewStyle } from 'react-native'

interface Props extends ViewProps {
  index: number
  ref?: Ref<View>
}

/**
 * A list reuses its cells, so after some scrolling they stand in the page in any order. This tells the keyboard and
 * screen readers the right one. `index.html` switches it on for the element around the cells.
 */
export const OrderedCell = ({ index, style, ...props }: Props) => (
  <View {...props} {...marked} style={[style, { readingOrder: String(index) } as ViewStyle]} />
)

const marked: object = { dataSet: { cell: '' } }
