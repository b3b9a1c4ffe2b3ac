import { StackActions, useNavigation } from '@react-navigation/native'
import { readUnderLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { loadAhead } from '@/toolkit/screens/useLoader'
import type { LevelRequest } from './requests'

/** Leads on from a chosen category: to the list of those below it, or to the title where there are none. */
export function useNextLevel(list: 'categoryScreen' | 'childCategory') {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()

  return async ({ key, ask }: LevelRequest) => {
    const outcome = await readUnderLoader(ask)
    if (!outcome) return
    if (outcome.data?.length === 0) return navigation.navigate('addDetail2')
    await dispatch(loadAhead(async () => outcome, key))
    // Another category may be chosen above the steps of the first, to which Back has to lead.
    navigation.dispatch(StackActions.push(list))
  }
}
