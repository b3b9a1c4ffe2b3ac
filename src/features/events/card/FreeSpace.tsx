import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppDispatch } from '@/core/store/hooks'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column } from '@/toolkit/ui/layout/Box'
import { openEvent } from '../openEvent'

/**
 * What a card's row of buttons leaves free: a press there opens the event too, whatever stands in it. Keyboards and screen
 * readers have the card's own button for that.
 */
export function FreeSpace({ event_id, children }: { event_id: string; children: ReactNode }) {
  const dispatch = useAppDispatch()
  return (
    <Column fill align="start" justify="center" style={styles.space}>
      <Touch aria-hidden tabIndex={-1} onPress={() => dispatch(openEvent(event_id))} style={StyleSheet.absoluteFill} />
      <View pointerEvents="none">{children}</View>
    </Column>
  )
}

const styles = StyleSheet.create({ space: { minHeight: 32 } })
