import type { Outcome } from '@/core/api/answer'
import { isPremium } from '@/core/session/rules'
import { toast } from '@/core/signals/overlays'
import { readUnderLoader, underLoader } from '@/core/signals/underLoader'
import { useUser } from '@/core/store/hooks'
import type { PaymentMeans } from '@/features/payments/types'
import { useRequest } from '@/toolkit/screens/useRequest'
import { payForExtra } from './payForExtra'
import { owesFee, type PaidCategory } from './rules'

interface NamedCategory extends PaidCategory {
  category_id: string
  category_name: string
}

interface Item {
  category_id: string
  title: string
  /** It is an edit, and the fee has been paid before. */
  hasPaid: boolean
}

/**
 * For the form of something that stands in a category. Returns the function that saves it, which first asks how the fee is
 * paid, if one is due. Whoever goes back from there has saved nothing: that is `ok`, and `next` doesn't follow.
 */
export function useCategoryFee<Category extends NamedCategory>(getCategories: () => Promise<Outcome<Category[]>>) {
  const isMember = isPremium(useUser())
  const categories = useRequest(getCategories)

  /** What isn't in the list may have been added since. It is never taken for free. */
  const findCategory = async (id: string) => {
    const isIt = ({ category_id }: Category) => category_id === id
    const known = categories.data?.find(isIt)
    if (known) return known
    const answer = await readUnderLoader(getCategories)
    const added = answer?.data?.find(isIt)
    // A lost connection has been told.
    if (answer && !added && !answer.failure) toast('Some error occurred. Please try again')
    return added
  }

  return async <Saved>(
    { category_id, title, hasPaid }: Item,
    save: (category: Category, means?: PaymentMeans) => Promise<Outcome<Saved>>,
    next: (saved: Saved) => void,
  ) => {
    const category = await findCategory(category_id)
    if (!category) return { ok: false }
    const { category_name: name, listing_price: price } = category
    const mustPay = owesFee(category, { isMember, hasPaid })
    const means = mustPay ? await payForExtra({ kind: 'category', name, price, title }) : undefined
    if (mustPay && !means) return { ok: true }

    const { ok, data } = await underLoader(save(category, means))
    if (ok) return { next: () => next(data!) }
    // The fee may have changed since the list was loaded. The next try has to name the new one.
    categories.reload()
    return { ok }
  }
}
