import { useUser } from '@/core/store/hooks'
import { shareLink } from '@/toolkit/outside/openLinks'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { VisitorMenu } from '../menu/VisitorMenu'
import { OwnerMenu } from '../OwnerMenu'
import type { ProductDetails } from '../types'
import { useSaved } from '../useSaved'

/** The round buttons that lie on a product's picture. */
export function TopButtons({ product }: { product: ProductDetails }) {
  const user = useUser()
  const saveButton = useSaved(product.product_id)

  return (
    <Column gap={10}>
      {user?.user_id === product.user_id ? (
        <OwnerMenu product={product} button={RoundButton} />
      ) : (
        user && <VisitorMenu product={product} />
      )}
      <RoundButton icon="bookmark" {...saveButton} />
      <RoundButton icon="share-3" label="Share" onPress={() => void shareLink(product.sharable_link)} />
    </Column>
  )
}
