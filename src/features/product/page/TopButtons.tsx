import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useUser } from '@/core/store/hooks'
import { shareLink } from '@/toolkit/outside/openLinks'
import { edge } from '@/toolkit/theme/tokens'
import { RoundBackButton } from '@/toolkit/ui/buttons/BackButton'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { VisitorMenu } from '../menu/VisitorMenu'
import { OwnerMenu } from '../OwnerMenu'
import type { ProductDetails } from '../types'
import { useSaved } from '../useSaved'

/** The round buttons that lie on a product's picture. They come first for the keyboard, and are still drawn over it. */
export function TopButtons({ product }: { product: ProductDetails }) {
  const { top } = useSafeAreaInsets()
  const user = useUser()
  const { isSaved, label, toggle } = useSaved(product.product_id)

  return (
    <Row
      align="start"
      justify="between"
      pointerEvents="box-none"
      style={{ position: 'absolute', zIndex: 1, top: Math.max(edge, top + 4), left: edge, right: edge }}
    >
      <RoundBackButton />
      <Column gap={10}>
        {user?.user_id === product.user_id ? (
          <OwnerMenu product={product} button={RoundButton} />
        ) : (
          user && <VisitorMenu product={product} />
        )}
        <RoundButton icon="bookmark" filled={isSaved} label={label} onPress={toggle} />
        <RoundButton icon="share-3" label="Share" onPress={() => void shareLink(product.sharable_link)} />
      </Column>
    </Row>
  )
}
