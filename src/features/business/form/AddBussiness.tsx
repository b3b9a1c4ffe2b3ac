import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useEdited } from '@/toolkit/forms/useEdited'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { beginPage } from './beginPage'
import { fillBusiness } from './businessDraftSlice'
import { BusinessForm, title } from './BusinessForm'

/** Where people make their business or creator page, or change the one that they have. */
export default function AddBussiness(_: ScreenProps<'AddBussiness'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const begun = useEdited(user && user.user_id, () => dispatch(beginPage()), fillBusiness)
  if (user && begun.data) return <BusinessForm user={user} />
  return (
    <Column fill ground="surface">
      <HeaderBar title={title} hasLongTitle />
      {user && <RecordPlaceholder request={begun} />}
    </Column>
  )
}
