import { useNavigation } from '@react-navigation/native'
import { isPremium } from '@/core/session/rules'
import { useUser } from '@/core/store/hooks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { SheetScroll } from '@/toolkit/ui/overlays/SheetScroll'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

const benefits = {
  'Unique Tab to Your Public Profile': 'Stand out from other profiles and make your page more dynamic.',
  'Customize Your Tab (e.g., Services, Menu, Videos, Fashion)':
    'Perfect for showcasing content, attracting followers, and highlighting specific features.',
  'Enhanced Text Editor with Advanced Options (Bold, Bullets & More)':
    'Boost your post visibility and engagement with rich formatting tools.',
}

/** Tells what a tab of one's own is good for, and offers the plan to those who don't have it. */
export function GoPremiumModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const navigation = useNavigation()
  const user = useUser()
  const offersPlan = !!user && !isPremium(user)
  const { closeThen, onClosed } = useCloseThen(onClose)

  return (
    <BottomSheet title="Personalized Tab Benefits" hasCross visible={visible} onClose={onClose} onClosed={onClosed}>
      <SheetScroll>
        <Column gap={12}>
          {offersPlan && (
            <Row gap={8} align="start">
              <Icon name="star" filled size={20} color="star" />
              <Text style={{ flex: 1 }}>Good News! All of this is included with Premium for just $9.99/month.</Text>
            </Row>
          )}
          {Object.entries(benefits).map(([title, description]) => (
            <Column key={title} ground="page" radius="card" pad={12} gap={4}>
              <Text variant="title">{title}</Text>
              <Text color="secondary">{description}</Text>
            </Column>
          ))}
          {offersPlan && (
            <AppButton label="Go Premium" onPress={() => closeThen(() => navigation.navigate('GoPremium'))} />
          )}
        </Column>
      </SheetScroll>
    </BottomSheet>
  )
}
