import { ReviewBadge } from '@/features/content/ReviewBadge'
import { OwnItemsPage } from '@/features/sharing/OwnItemsPage'
import { tellGoingLive } from '@/features/sharing/tellGoingLive'
import type { ScreenProps } from '@/navigation/routes'
import { DealCard } from '../DealCard'
import { dealKind } from '../dealKind'
import { DealRows } from '../list/DealRows'
import { readDeal } from '../readDeal'
import { OwnerTools } from './OwnerTools'
import { getDealList } from './requests'

/** The user's own deals, in every state of their review. */
export default function UserDealList({ navigation }: ScreenProps<'UserDealList'>) {
  return (
    <OwnItemsPage
      kind="deal"
      form="CreateDeals"
      records={dealKind}
      load={() => getDealList()}
      read={readDeal}
      title="Manage Deals"
      addLabel="Give Deal"
      afterSharing={() => tellGoingLive('Deal')}
    >
      {(list, { boosting, share }) => (
        <DealRows list={list} emptyText="Deal coming soon">
          {(deal) => (
            <DealCard
              deal={deal}
              badge={<ReviewBadge state={deal.review} />}
              onEdit={() => navigation.navigate('CreateDeals', { deals_id: deal.deals_id })}
            >
              <OwnerTools deal={deal} boosting={boosting} onShare={() => share(deal.deals_id)} />
            </DealCard>
          )}
        </DealRows>
      )}
    </OwnItemsPage>
  )
}
