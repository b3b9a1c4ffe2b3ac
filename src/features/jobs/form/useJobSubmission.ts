import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { payForExtra } from '@/features/boost/payForExtra'
import { useRequest } from '@/toolkit/screens/useRequest'
import { getJobCategories } from '../requests'
import { owesFee } from '../rules/categoryFee'
import type { JobDraft } from '../types'
import { saveJob } from './saveJob'

/** Returns the function that saves the draft once its rules hold. It first asks how a paid category's fee is paid. */
export function useJobSubmission() {
  const dispatch = useAppDispatch()
  const isMember = useUser()?.is_subscription === '1'
  const categories = useRequest(() => getJobCategories())

  /** What isn't in the list may have been added since. It is never taken for free. */
  const findCategory = async (id: string) => {
    const isIt = ({ category_id }: { category_id: string }) => category_id === id
    return categories.data?.find(isIt) ?? (await underLoader(getJobCategories())).data?.find(isIt)
  }

  return async ({ jobCategory, jobTitle, otherJobDetail }: JobDraft) => {
    const category = await findCategory(jobCategory)
    if (!category) return { message: 'Some error occurred. Please try again' }

    const { category_name: name, listing_price: price } = category
    const mustPay = owesFee(category, { isMember, hasPaid: !!otherJobDetail?.paidDetails?.id })
    const means = mustPay ? await payForExtra({ kind: 'category', name, price, title: jobTitle }) : undefined
    if (mustPay && !means) return { ok: true, id: '' }
    const { ok, data } = await underLoader(dispatch(saveJob(category, means)))
    // The fee may have changed since the list was loaded. The next try has to name the new one.
    if (!ok) categories.reload()
    return { ok, id: data?.job_id ?? '' }
  }
}
