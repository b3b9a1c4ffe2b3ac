import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useBoost } from '@/features/boost/useBoost'
import { useCreate } from '@/features/header/useCreate'
import { tellGoingLive } from '@/features/sharing/tellGoingLive'
import { useShareStep } from '@/features/sharing/useShareStep'
import type { ScreenProps } from '@/navigation/routes'
import { useList } from '@/toolkit/lists/useList'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { DealCard } from '../DealCard'
import { deals } from '../deals'
import { DealRows } from '../list/DealRows'
import { readDeal } from '../readDeal'
import { OwnerTools } from './OwnerTools'
import { getDealList } from './requests'

/** The user's own deals, in every state of their review. */
export default function UserDealList({ navigation }: ScreenProps<'UserDealList'>) {
  const user = useLoginGate()
  const create = useCreate()
  const boosting = useBoost('deal')
  const share = useShareStep(() => tellGoingLive('Deal'))

  const list = useList({
    key: user && 'own deals',
    kind: deals,
    load: () => getDealList(),
    read: readDeal,
    // For the reviewer's word.
    reloadsOnReturn: true,
  })
  const reload = () => {
    list.reload()
    boosting.reload()
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Manage Deals"
        right={<IconButton icon="plus" size={24} label="Give Deal" onPress={() => create('deal')} />}
      />
      <DealRows list={{ ...list, reload }} emptyText="Deal coming soon">
        {(deal) => (
          <DealCard deal={deal} onEdit={() => navigation.navigate('CreateDeals', { deals_id: deal.deals_id })}>
            <OwnerTools
              deal={deal}
              boosting={boosting}
              onShare={() => share.open({ kind: 'deal', id: deal.deals_id })}
            />
          </DealCard>
        )}
      </DealRows>
      {boosting.dialogs}
      {share.sheet}
    </Column>
  )
}
