import { useAppDispatch } from '@/core/store/hooks'
import type { AppThunk } from '@/core/store/state'
import { userBusiness } from '@/features/people/requests'
import { useRequest } from '@/toolkit/screens/useRequest'
import { fillDeal, useDealDraft } from './dealFormSlice'

/** Gives a new deal the name and the web site of the user's business page, if they have one and have typed no other. */
const fillBusiness = (): AppThunk<Awaited<ReturnType<typeof userBusiness>>> => async (dispatch, getState) => {
  const outcome = await userBusiness()
  const { shop_name = '', website = '' } = outcome.data ?? {}
  const { business_name, business_website } = getState().dealForm
  if (outcome.ok) {
    dispatch(fillDeal({ business_name: business_name || shop_name, business_website: business_website || website }))
  }
  return outcome
}

export function useBusinessOfDeal() {
  const dispatch = useAppDispatch()
  const { deals_id } = useDealDraft().draft
  useRequest(() => dispatch(fillBusiness()), deals_id ? null : '', { loadsOnce: true })
}
