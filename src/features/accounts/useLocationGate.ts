import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback } from 'react'
import { useAppSelector } from '@/core/store/hooks'

/** Opens the location screen if no place is known and the user hasn't been asked yet. */
export function useLocationGate() {
  const navigation = useNavigation()
  const isUnknown = useAppSelector(({ locationList, user }) => !locationList.skipLocation && !user.userCurrentLocation)
  useFocusEffect(
    useCallback(() => {
      if (isUnknown) navigation.navigate('getCurrentLocation')
    }, [isUnknown, navigation]),
  )
}
