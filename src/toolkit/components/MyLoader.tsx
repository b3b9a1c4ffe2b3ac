import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ListenerNames } from '@/core/channels'
import { listen } from '@/core/eventBus'
import { colors } from '../theme'

const { OPEN_LOADER, CLOSE_LOADER } = ListenerNames.MyLoaderListner

/** Covers the app while something is under way that must not be interrupted. */
export function MyLoader() {
  const [loading, setLoading] = useState(false)

  useEffect(() => {
    const stops = [listen(OPEN_LOADER, () => setLoading(true)), listen(CLOSE_LOADER, () => setLoading(false))]
    return () => stops.forEach((stop) => stop())
  }, [])

  if (!loading) return null
  return (
    <View style={styles.cover} role="progressbar" accessibilityLabel="Loading" accessibilityViewIsModal>
      <ActivityIndicator size="large" color={colors.action} />
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
    zIndex: 2000,
    elevation: 2000,
  },
})
