import type { Outcome } from '@/core/api/answer'
import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useUser } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import type { Choice } from '@/toolkit/ui/choices/choice'

const getPage = post(productApi.SELLER_PRODUCT_LIST)

async function findListings(seller_id: string): Promise<Outcome<Choice<string>[]>> {
  const found: Choice<string>[] = []
  for (let page = 1; ; page++) {
    const outcome = await getPage({ seller_id, page: String(page) })
    if (!outcome.data?.length) return { ...outcome, data: found }
    found.push(...outcome.data.map(({ name = '', prodict_id = '' }) => ({ label: name, value: prodict_id })))
  }
}

/** For the samples of the components page only: the user's listings and their ids. */
export function useSampleListings() {
  const userId = useUser()?.user_id
  return useRequest(() => findListings(userId ?? ''), userId ? 'own listings' : null).data ?? []
}
