import { sellerProfiles } from '@/features/people/sellerProfiles'
import type { Seller } from '@/features/people/types'
import { readShop } from '@/features/stores/readShop'
import { StoreCard } from '@/features/stores/StoreCard'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { Column } from '@/toolkit/ui/layout/Box'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'

const noAbout = 'Seller has not added about info yet but store is open here as we think alike'

/** What a seller says of themselves, and their business page. */
export function AboutTab({ sellerId }: { sellerId: string }) {
  const profile = useDetail(sellerProfiles, sellerId, { reloadsOnReturn: true })
  return (
    <LoadedPage request={profile} skeleton={<SkeletonRows rows={2} />}>
      {(seller) => <About seller={seller} />}
    </LoadedPage>
  )
}

const About = ({ seller: { about_store, store } }: { seller: Seller }) => (
  <Column fill gap={24} padX={10} padY={16} ground="page">
    {(about_store || !store.length) && (
      <Column gap={8} padX={6}>
        <Heading>About</Heading>
        <Text>{about_store || noAbout}</Text>
        {!about_store && (
          <Text color="secondary" style={{ fontStyle: 'italic' }}>
            {'- "Shopping is fun"'}
          </Text>
        )}
      </Column>
    )}
    {store.length > 0 && (
      <Column gap={10}>
        <Column padX={6}>
          <Heading>Business details</Heading>
        </Column>
        {store.map((record) => (
          <StoreCard key={record.shop_id} shop={readShop(record)} />
        ))}
      </Column>
    )}
  </Column>
)
