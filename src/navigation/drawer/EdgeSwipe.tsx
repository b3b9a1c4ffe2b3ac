import { useState } from 'react'
import { PanResponder, StyleSheet, View } from 'react-native'

/** An invisible strip at the right edge of the screen, from which the menu can be swiped open. */
export function EdgeSwipe({ onSwipe }: { onSwipe: () => void }) {
  const [responder] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderMove: (_, { dx, dy }) => {
        if (dx < -10 && Math.abs(dx) > Math.abs(dy)) onSwipe()
      },
    }),
  )
  return <View {...responder.panHandlers} style={styles.strip} />
}

const styles = StyleSheet.create({ strip: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 20 } })
