import { useEffect, useReducer, useState } from 'react'
import type { Outcome } from '@/core/answer'
import { useAppDispatch, useAppSelector } from '@/core/hooks'
import { fetchSettings } from '@/core/settingsSlice'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/components/Box'
import { CategoryList } from '@/toolkit/components/CategoryList'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { HeaderButton } from '@/toolkit/components/HeaderButton'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StateNote } from '@/toolkit/components/StateNote'
import { fetchCategories } from '../categoryListSlice'
import { openCategory } from '../openCategory'

/** All categories of the marketplace. Those of an earlier answer show until the new one is there. */
export default function HomeCategory({ navigation }: ScreenProps<'homeCategory'>) {
  const dispatch = useAppDispatch()
  const categories = useAppSelector((state) => state.categoryList.list)
  const [answer, setAnswer] = useState<Outcome<unknown>>()
  const [round, loadAgain] = useReducer((before: number) => before + 1, 0)

  useEffect(() => {
    void dispatch(fetchCategories({ without_access_token: '0' })).then(setAnswer)
    void dispatch(fetchSettings())
  }, [dispatch, round])

  const content = () => {
    if (categories.length || answer?.ok) {
      return <CategoryList items={categories} onPick={(category) => openCategory(category, navigation)} />
    }
    if (!answer) return <SkeletonRows rows={12} picture={28} />
    return <StateNote kind={answer.sent ? 'failed' : 'offline'} onRetry={loadAgain} />
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Choose a Category"
        onBack={null}
        right={<HeaderButton icon="x" label="Close" onPress={navigation.goBack} />}
      />
      {content()}
    </Column>
  )
}
