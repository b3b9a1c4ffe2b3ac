import type { ReactNode } from 'react'
import { View } from 'react-native'

export interface DisabledProps {
  when: boolean
  children: ReactNode
}

/** Dims and disables all controls inside it. */
export const Disabled = ({ when, children }: DisabledProps) => (
  <View
    pointerEvents={when ? 'none' : 'auto'}
    accessibilityElementsHidden={when}
    importantForAccessibility={when ? 'no-hide-descendants' : 'auto'}
    // As in `AppButton`.
    needsOffscreenAlphaCompositing
    style={{ opacity: when ? 0.4 : 1 }}
  >
    {children}
  </View>
)
