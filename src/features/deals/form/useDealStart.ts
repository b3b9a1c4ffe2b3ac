import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppDispatch, AppState } from '@/core/store/state'
import { userBusiness } from '@/features/people/requests'
import type { BusinessPageRecord } from '@/features/people/types'
import { useRequest } from '@/toolkit/screens/useRequest'
import { changeDeal, useDealDraft } from './dealFormSlice'
import type { DealDraft } from './types'

type Page = Partial<BusinessPageRecord>

const businessOf = ({ shop_name = '', website = '' }: Page) => ({ business_name: shop_name, business_website: website })

/** Fills what is still empty of a new deal. By the time of a late answer, the form may hold another one. */
const fillBusiness = (page: Page) => (dispatch: AppDispatch, getState: () => AppState) => {
  const { deals_id, business_name, business_website } = getState().dealForm
  const business = businessOf(page)
  if (deals_id) return
  dispatch(
    changeDeal({
      business_name: business_name || business.business_name,
      business_website: business_website || business.business_website,
    }),
  )
}

/**
 * Gives a new deal the name and the web site of the user's business page, if they have one. Tells whether any work has
 * been put into the deal since.
 */
export function useDealStart() {
  const dispatch = useAppDispatch()
  const { draft } = useDealDraft()
  const [opened] = useState(draft)
  const loadPage = async () => {
    const outcome = await userBusiness()
    if (outcome.ok && outcome.data) dispatch(fillBusiness(outcome.data))
    return outcome
  }
  const page = useRequest(loadPage, opened.deals_id ? null : '')
  const start = { ...opened, ...(page.data && businessOf(page.data)) }
  return { hasWork: (Object.keys(start) as (keyof DealDraft)[]).some((name) => draft[name] !== start[name]) }
}
