import { useNavigation } from '@react-navigation/native'
import { useState, type ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

export interface ReachedLimit {
  /** The server's words. */
  message: string
  /** Not every server names it. */
  limit: number
}

const badge = <AppImage source={AppImages.premium} fit="contain" bare style={{ width: 18, height: 18 }} />

/** Tells a seller that a category takes no more of their listings, and that members have no limit. */
export function GoPremiumCategoryModal({ message, limit, onClosed }: ReachedLimit & { onClosed: () => void }) {
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(true)
  const close = () => setOpen(false)
  const closing = useCloseThen(close)
  const afterClosing = () => {
    closing.onClosed()
    onClosed()
  }

  return (
    <BottomSheet title="Maximum Active Listings" hasCross visible={isOpen} onClose={close} onClosed={afterClosing}>
      <ScrollView>
        <Column gap={12}>
          <Block title={message}>
            Each category has a different total listing limit per user. Please refer to the help section for more
            details.
          </Block>
          {limit > 0 && (
            <Block title="Total Active Listing" mark={badge}>
              Each user is allowed a limit of {limit} active listings.
            </Block>
          )}
          <Block title="Unlimited Listings" mark={<Icon name="star" filled size={18} color="star" />}>
            Subscribe to Premium for unlimited listings!
          </Block>
          <Block title="Free Access">Enjoy free unlimited access to all premium categories and communities.</Block>
          <Text>As a premium member, there’s so much more to explore! Check out the full benefits.</Text>
        </Column>
      </ScrollView>
      <Column style={{ paddingTop: 12 }}>
        <AppButton label="Go Premium" onPress={() => closing.closeThen(() => navigation.navigate('GoPremium'))} />
      </Column>
    </BottomSheet>
  )
}

const Block = ({ title, mark, children }: { title: string; mark?: ReactNode; children: ReactNode }) => (
  <Column ground="page" radius="card" pad={12} gap={4}>
    <Row gap={4}>
      {mark}
      <Text variant="title" style={{ flexShrink: 1 }}>
        {title}
      </Text>
    </Row>
    <Text color="secondary">{children}</Text>
  </Column>
)
