import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { payForExtra } from '@/features/boost/payForExtra'
import { owesFee } from '@/features/jobs/rules/categoryFee'
import { useRequest } from '@/toolkit/screens/useRequest'
import { getAllCategory } from '../requests'
import type { CommunityDraft } from '../types'
import { saveCommunity } from './saveCommunity'

/** Returns the function that saves the draft once its rules hold. It first asks how a paid category's fee is paid. */
export function useCommunitySubmission() {
  const dispatch = useAppDispatch()
  const isMember = useUser()?.is_subscription === '1'
  const categories = useRequest(() => getAllCategory())

  /** A category that isn't in the list is asked for again, and never taken for free. */
  const findCategory = async (id: string) => {
    const isIt = ({ category_id }: { category_id: string }) => category_id === id
    return categories.data?.find(isIt) ?? (await underLoader(getAllCategory())).data?.find(isIt)
  }

  return async (draft: CommunityDraft) => {
    const category = await findCategory(draft.category)
    if (!category) return { message: 'Some error occurred. Please try again' }

    const { category_name: name, listing_price: price } = category
    const mustPay = owesFee(category, { isMember, hasPaid: !!draft.otherCommunityDetail?.paidDetails?.id })
    const means = mustPay ? await payForExtra({ kind: 'category', name, price, title: draft.groupName }) : undefined
    if (mustPay && !means) return { ok: true }
    return underLoader(dispatch(saveCommunity(category, means)))
  }
}
