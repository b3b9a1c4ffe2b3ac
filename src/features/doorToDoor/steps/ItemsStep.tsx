import { ItemList } from '@/features/delivery/ItemList'
import { RootNavigation } from '@/navigation/RootNavigation'
import { StepPage } from './StepPage'
import { withPurchase, type StepProps } from './withPurchase'

const ItemsStep = ({ product, draft, change }: StepProps<'VicinoraD2DOfferItems'>) => (
  <StepPage>
    <ItemList
      items={draft.items}
      onChange={(items) => change({ items })}
      limit={product.max_order_d2d}
      onOpenForm={(params) => RootNavigation.push('VicinoraD2DOfferItemForm', params)}
      onNext={() => RootNavigation.push('VicinoraD2DOfferSelectDateAndTime')}
    />
  </StepPage>
)

export default withPurchase(ItemsStep)
