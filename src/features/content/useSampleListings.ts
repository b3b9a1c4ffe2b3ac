import type { Outcome } from '@/core/api/answer'
import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useUser } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import type { Choice } from '@/toolkit/ui/choices/choice'

const getPage = post(productApi.PRODUCT_LIST)

async function findListings(userId: string | undefined): Promise<Outcome<Choice<string>[]>> {
  const found: Choice<string>[] = []
  for (let page = 1; ; page++) {
    const outcome = await getPage({ page, filter: '1' })
    if (!outcome.data?.length) return { ...outcome, data: found }
    const own = outcome.data.filter(({ user_id }) => user_id === userId)
    found.push(...own.map(({ name, prodict_id = '' }) => ({ label: name, value: prodict_id })))
  }
}

/** For the samples of the components page only: it reads the whole marketplace for the user's listings and their ids. */
export function useSampleListings() {
  const userId = useUser()?.user_id
  return useRequest(() => findListings(userId), userId ? 'own listings' : null).data ?? []
}
