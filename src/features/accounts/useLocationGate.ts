import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback } from 'react'
import { useAppSelector } from '@/core/store/hooks'
import type { AppState } from '@/core/store/state'

/** No place is known, and the user hasn't been asked yet. */
export const needsPlace = ({ locationList, user }: AppState) => !locationList.skipLocation && !user.userCurrentLocation

/** Opens the location screen while the user `needsPlace`. */
export function useLocationGate() {
  const navigation = useNavigation()
  const isUnknown = useAppSelector(needsPlace)
  useFocusEffect(
    useCallback(() => {
      if (isUnknown) navigation.navigate('getCurrentLocation')
    }, [isUnknown, navigation]),
  )
}
