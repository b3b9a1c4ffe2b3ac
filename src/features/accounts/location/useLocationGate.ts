import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback } from 'react'
import { useAppSelector } from '@/core/hooks'

/** Asks people who come to a screen of things near them where they shop, if they haven't been asked yet. */
export function useLocationGate() {
  const navigation = useNavigation()
  const isUnknown = useAppSelector(({ locationList, user }) => !locationList.skipLocation && !user.userCurrentLocation)
  useFocusEffect(
    useCallback(() => {
      if (isUnknown) navigation.navigate('getCurrentLocation')
    }, [isUnknown, navigation]),
  )
}
