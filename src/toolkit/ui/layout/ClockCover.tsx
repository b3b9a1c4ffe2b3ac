import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Column } from './Box'

/** Keeps what scrolls up out of the phone's clock. Draw it after that. */
export const ClockCover = () => <Column ground="surface" style={[styles.cover, { height: useSafeAreaInsets().top }]} />

const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
})
