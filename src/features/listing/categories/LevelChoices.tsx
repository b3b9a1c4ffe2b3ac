import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import { useBack } from '@/toolkit/back/useBack'
import { useRequest } from '@/toolkit/screens/useRequest'
import { chooseLevels } from '../chooseLevels'
import type { CategoryLevel } from '../types'
import { CategoryChoices } from './CategoryChoices'
import type { LevelRequest } from './requests'

interface Props {
  heading: string
  level: 'subCategory' | 'childCategory'
  list: LevelRequest
  onChosen: (chosen: CategoryLevel) => void
}

/** The sub or child categories to choose from. A choice clears the level below it, and Back takes the choice back. */
export function LevelChoices({ heading, level, list, onChosen }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const request = useRequest(list.ask, list.key)
  const choose = (chosen: CategoryLevel | null) => dispatch(chooseLevels({ childCategory: null, [level]: chosen }))

  useBack(() => {
    choose(null)
    navigation.goBack()
  })

  const data = request.data && request.data.map(({ id, name }) => ({ category_id: id, name }))
  return (
    <CategoryChoices
      heading={heading}
      request={{ ...request, data }}
      onPick={({ category_id: id, name }) => {
        choose({ id, name })
        onChosen({ id, name })
      }}
    />
  )
}
