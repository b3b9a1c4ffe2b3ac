import { useState } from 'react'
import { isPremium } from '@/core/session/rules'
import { toast } from '@/core/signals/overlays'
import { readUnderLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { AppThunk } from '@/core/store/state'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { CategoryRecord } from '@/features/marketplace/types'
import type { ScreenProps } from '@/navigation/routes'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { useBack } from '@/toolkit/back/useBack'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { chooseLevels } from '../chooseLevels'
import { CategoryChoices } from './CategoryChoices'
import { GoPremiumCategoryModal, type ReachedLimit } from './GoPremiumCategoryModal'
import { fetchLimitCategories, getCategories, subCategoriesOf } from './requests'
import { useNextLevel } from './useNextLevel'
import { withCategory } from './withCategory'

/** Takes the category into the draft. Gives its limit of listings if the seller has reached it. */
const chooseCategory =
  (category: CategoryRecord): AppThunk<{ reached: ReachedLimit | null }> =>
  async (dispatch, getState) => {
    const { addProduct: draft, user } = getState()
    const { category_id } = category
    dispatch(chooseLevels(withCategory(draft, category)))

    // An edited listing that stays in its category has its place there already.
    if (isPremium(user.userData) || draft.edit_product_data?.category_id === category_id) return { reached: null }
    const { success, message, data } = await fetchLimitCategories({ category_id })
    // Without an answer the seller goes on: saving checks the limit again.
    return { reached: success === false ? { message, limit: Number(data) } : null }
  }

/** The first step of a listing, and again a step of one that is to change its category. */
export default function CategoryStep({ route, navigation }: ScreenProps<'addDetail1'>) {
  const dispatch = useAppDispatch()
  useDraftGuard()
  const [before] = useState(useAppSelector((state) => state.addProduct))
  const takeBack = () => {
    const { category, subCategory, childCategory, productAttributes } = before
    dispatch(chooseLevels({ category, subCategory, childCategory, productAttributes }))
    navigation.goBack()
  }
  useBack(takeBack, { when: !!route.params?.isStep })

  const user = useLoginGate()
  const request = useRequest(() => getCategories({ wihtout_access_token: '1' }), user ? 'selling categories' : null)
  const leadOn = useNextLevel('categoryScreen')
  const [reached, setReached] = useState<ReachedLimit | null>(null)

  const [choose] = useSubmit(async (category: CategoryRecord) => {
    const answer = await readUnderLoader(() => dispatch(chooseCategory(category)))
    if (!answer) return
    if (!answer.reached) return leadOn(subCategoriesOf(category.category_id))
    setReached(answer.reached)
    // At the bottom it would lie on the sheet's button.
    toast(answer.reached.message, { position: 'top' })
  })

  return (
    <Column fill ground="surface">
      <HeaderBar title="Post an Item" />
      <CategoryChoices heading="Choose a Category" request={request} onPick={choose} hasSearch />
      {reached && <GoPremiumCategoryModal {...reached} onClosed={() => setReached(null)} />}
    </Column>
  )
}
