import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { beginPage } from './beginPage'
import { BusinessForm, title } from './BusinessForm'

/** Where people make their business or creator page, or change the one that they have. */
export default function AddBussiness(_: ScreenProps<'AddBussiness'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const begun = useRequest(() => dispatch(beginPage()), user && user.user_id)
  if (user && begun.data) return <BusinessForm user={user} start={begun.data} />
  return (
    <Column fill ground="surface">
      <HeaderBar title={title} hasLongTitle />
      {user && <RecordPlaceholder request={begun} />}
    </Column>
  )
}
