import { useState } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useOwnDraft } from '@/toolkit/forms/useOwnDraft'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { DealForm } from './DealForm'
import { changeDeal, emptyDeal } from './dealFormSlice'
import { draftOf } from './draftOf'
import { getOwnDeal } from './requests'

/** Writes a deal, or with an id edits that one. */
export default function CreateDeals({ route }: ScreenProps<'CreateDeals'>) {
  const deals_id = route.params?.deals_id ?? ''
  const dispatch = useAppDispatch()
  const user = useLoginGate()

  const stored = useRequest(() => getOwnDeal(deals_id), (user && deals_id) || null)
  const deal = stored.data
  // What an earlier edit of the same deal has left in the draft doesn't count.
  const [hasBegun, setBegun] = useState(!deals_id)
  const isOwnDraft = useAppSelector(({ dealForm }) => dealForm.deals_id === deals_id)
  const isReady = hasBegun && isOwnDraft

  const begin = () => {
    dispatch(changeDeal(deal ? draftOf(deal) : emptyDeal))
    setBegun(true)
  }
  useOwnDraft(isReady, deals_id && !deal ? null : begin)

  return (
    <Column fill ground="surface">
      <HeaderBar title={deals_id ? 'Edit Deals' : 'Create Deals'} />
      {user && (isReady ? <DealForm /> : <RecordPlaceholder request={stored} />)}
    </Column>
  )
}
