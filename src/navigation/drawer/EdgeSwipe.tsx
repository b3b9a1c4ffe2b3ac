import { useState, type ReactNode } from 'react'
import { Dimensions, PanResponder, Platform, View } from 'react-native'
import { hasOverlay } from '@/toolkit/back/backClaims'

/** How far from the right edge of the screen the finger may come down. */
const reach = 20

/** In a wide window, the screen is the phone that stands in its middle. */
const rightEdge = () =>
  Platform.OS === 'web' ? document.body.getBoundingClientRect().right : Dimensions.get('window').width

interface Props {
  isActive: boolean
  onSwipe: () => void
  children: ReactNode
}

/** Tells of a swipe from the right edge to the left. All else that begins there reaches the content: taps, and scrolling. */
export function EdgeSwipe({ isActive, onSwipe, children }: Props) {
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { moveX, dx, dy }) =>
        dx < -10 && -dx > Math.abs(dy) && moveX - dx > rightEdge() - reach && !hasOverlay(),
      onPanResponderGrant: onSwipe,
    }),
  )
  return (
    <View {...(isActive && responder.panHandlers)} style={{ flex: 1 }}>
      {children}
    </View>
  )
}
