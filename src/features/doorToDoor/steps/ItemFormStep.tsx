import { ItemForm } from '@/features/delivery/ItemForm'
import { withPurchase, type StepProps } from './withPurchase'

const ItemFormStep = ({ route, product, draft, change }: StepProps<'VicinoraD2DOfferItemForm'>) => (
  <ItemForm
    items={draft.items}
    onChange={(items) => change({ items })}
    limit={product.max_order_d2d}
    index={route.params?.index}
  />
)

export default withPurchase(ItemFormStep)
