import { ScrollView } from 'react-native'
import type { ScreenProps } from '@/navigation/routes'
import { TabHub } from '@/toolkit/screens/TabHub'
import { AppImages } from '@/toolkit/theme/images'
import { sampleImages } from '@/toolkit/theme/sampleImages'
import { edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'

const name = 'Sample seller'

const products = [
  { name: 'Family car', picture: sampleImages.car },
  { name: 'Handsfree', picture: sampleImages.handsfree },
  { name: 'Mobile phone', picture: sampleImages.mobile },
  { name: 'Smart watch', picture: sampleImages.watch },
  { name: 'Television', picture: sampleImages.tv },
  { name: 'Leather bag', picture: sampleImages.bag },
  { name: 'Wallet', picture: sampleImages.wallet },
  { name: 'Second mobile phone', picture: sampleImages.mobile },
]

const productRows = () => (
  <ScrollView tabIndex={0} contentContainerStyle={{ gap: 12, padding: edge }}>
    {products.map((product) => (
      <ListRow key={product.name} picture={product.picture} title={product.name} subtitle="-" />
    ))}
  </ScrollView>
)

/** A sample of a profile with what somebody has bought and sold. Nothing leads here. */
export default function SellerProfileScreen({ navigation }: ScreenProps<'SellerProfileScreen'>) {
  return (
    <TabHub
      swipes
      header={() => (
        <>
          <HeaderBar title={name} />
          <Row padX={edge} padY={16}>
            <Column align="center" gap={4} style={{ width: '35%' }}>
              <Avatar source={AppImages.user} size={72} />
              <Text variant="title">{name}</Text>
            </Column>
            <Column fill align="center" gap={12}>
              <Row gap={32}>
                <Count label="Following " />
                <Count label="Follower" />
              </Row>
              <AppButton
                kind="outline"
                label="Edit Profile"
                onPress={() => navigation.navigate('editProfileScreen', undefined)}
              />
            </Column>
          </Row>
        </>
      )}
      tabs={[
        { label: 'Product Buy', page: productRows },
        { label: 'Product Sale', page: productRows },
      ]}
    />
  )
}

const Count = ({ label }: { label: string }) => (
  <Column align="center">
    <Text variant="heading">100</Text>
    <Text variant="note" color="secondary">
      {label}
    </Text>
  </Column>
)
