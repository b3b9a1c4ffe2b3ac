import { View } from 'react-native'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** The shapes of a `StoreHeader`. */
export const StoreSkeleton = () => (
  <Column role="progressbar" aria-label="Loading" gap={12} padX={edge} padY={16}>
    <Row gap={8}>
      <Skeleton width={72} height={72} radius={36} />
      <Row fill justify="center" gap={32}>
        <Skeleton width={52} height={44} />
        <Skeleton width={52} height={44} />
      </Row>
      <Skeleton width={24} height={24} />
    </Row>
    <Row justify="between" style={{ marginTop: 4 }}>
      <Skeleton width={112} height={16} />
      <Skeleton width={140} height={28} radius={14} />
    </Row>
    <Skeleton width="60%" height={28} />
    <Skeleton height={60} />
    <Skeleton width={104} height={28} />
    <View style={{ marginTop: 4, marginHorizontal: 8 - edge }}>
      <Skeleton height={44} radius={10} />
    </View>
  </Column>
)
