import { useLayoutEffect, useRef, type Ref } from 'react'
import { View, type ViewInstance, type ViewProps, type ViewStyle } from 'react-native'

interface Props extends ViewProps {
  index: number
  ref?: Ref<ViewInstance>
}

/**
 * A list reuses its cells, so after some scrolling they stand in the page in any order. This tells the keyboard and
 * screen readers the right one. `index.html` switches it on for the element around the cells.
 */
export function OrderedCell({ index, style, onLayout, ...props }: Props) {
  // A size is measured late. By then, the cell may show another row, and the one that it was told for may be gone.
  const latest = useRef(onLayout)
  useLayoutEffect(() => void (latest.current = onLayout))
  return (
    <View
      {...props}
      {...marked}
      onLayout={(event) => latest.current?.(event)}
      style={[style, { readingOrder: String(index) } as ViewStyle]}
    />
  )
}

const marked: object = { dataSet: { cell: '' } }
