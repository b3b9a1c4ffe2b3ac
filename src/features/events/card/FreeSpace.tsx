import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { openItem } from '@/features/content/openItem'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column } from '@/toolkit/ui/layout/Box'

/**
 * What a card's row of buttons leaves free: a press there opens the event too, whatever stands in it. Keyboards and screen
 * readers have the card's own button for that.
 */
export const FreeSpace = ({ event_id, children }: { event_id: string; children: ReactNode }) => (
  <Column fill align="start" justify="center" style={styles.space}>
    <Touch aria-hidden tabIndex={-1} onPress={() => openItem('event', event_id)} style={StyleSheet.absoluteFill} />
    <View pointerEvents="none">{children}</View>
  </Column>
)

const styles = StyleSheet.create({ space: { minHeight: 32 } })
