import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useEdited } from '@/toolkit/forms/useEdited'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { dealKind } from '../dealKind'
import { DealForm } from './DealForm'
import { fillDeal } from './dealFormSlice'
import { loadDraft } from './loadDraft'

/** Writes a deal, or with an id edits that one. */
export default function CreateDeals({ route }: ScreenProps<'CreateDeals'>) {
  const deals_id = route.params?.deals_id
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const edited = useEdited((user && deals_id) || null, (id) => dispatch(loadDraft(id)), fillDeal)
  return (
    <Column fill ground="surface">
      <HeaderBar title={deals_id ? 'Edit Deals' : 'Create Deals'} />
      {user &&
        (!deals_id || edited.data ? <DealForm /> : <RecordPlaceholder request={edited} picture={dealKind.picture} />)}
    </Column>
  )
}
