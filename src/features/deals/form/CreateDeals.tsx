import { useLayoutEffect, useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { DealForm } from './DealForm'
import { changeDeal } from './dealFormSlice'
import { draftOf } from './draftOf'
import { getOwnDeal } from './requests'

/** Writes a deal, or with an id edits that one. */
export default function CreateDeals({ route }: ScreenProps<'CreateDeals'>) {
  const deals_id = route.params?.deals_id
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const [isReady, setReady] = useState(!deals_id)

  const stored = useRequest(() => getOwnDeal(deals_id ?? ''), (user && deals_id) || null)
  const deal = stored.data
  useLayoutEffect(() => {
    if (!deal) return
    dispatch(changeDeal(draftOf(deal)))
    setReady(true)
  }, [dispatch, deal])

  return (
    <Column fill ground="surface">
      <HeaderBar title={deals_id ? 'Edit Deals' : 'Create Deals'} />
      {user && (isReady ? <DealForm /> : <RecordPlaceholder request={stored} />)}
    </Column>
  )
}
