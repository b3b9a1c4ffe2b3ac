import { Group, Wide } from '@/toolkit/samples/Group'
import { MainTabHeader } from '../MainTabHeader'

export default function HeaderSamples() {
  return (
    <Group title="MainTabHeader">
      <Wide>
        <MainTabHeader
          title="Marketplace"
          search={{ suggestions: true }}
          action={{ label: 'Sell', onPress: () => {} }}
        />
      </Wide>
    </Group>
  )
}
