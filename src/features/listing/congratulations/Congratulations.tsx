import { useEffect } from 'react'
import { useAppDispatch, useSettings, useUser } from '@/core/store/hooks'
import { productDetails } from '@/features/product/productDetails'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { shareLink } from '@/toolkit/outside/openLinks'
import { preloadDetail } from '@/toolkit/screens/useDetail'
import { AppImages } from '@/toolkit/theme/images'
import { radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { askForStoreReview } from './askForStoreReview'

/** The end of the listing form. */
export default function Congratulations({ route }: ScreenProps<'congratulationScreen'>) {
  const dispatch = useAppDispatch()
  const { product_id, communityId } = route.params
  const user = useUser()
  const settings = useSettings()
  const asksForReview = !!user && settings?.asksForReview
  useEffect(() => {
    if (asksForReview) void askForStoreReview()
  }, [asksForReview])

  const share = () => void shareLink(route.params.shareLink)
  const sellAnother = () => {
    RootNavigation.popToTabs()
    RootNavigation.push('addDetail1', { communityId })
  }
  const viewAd = () => {
    void dispatch(preloadDetail(productDetails, product_id))
    RootNavigation.replace('productDetail', { product_id })
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Congratulation"
        hasBack={false}
        right={<IconButton icon="share" label="Share listing" onPress={share} />}
      />
      <Column fill gap={24} pad={16} justify="center" align="center">
        <AppImage source={AppImages.checkmark} style={{ width: 240, height: 150, borderRadius: radii.card }} />
        <Column gap={4} align="center">
          <Text variant="display" lines={1}>
            Congratulations!
          </Text>
          <Text color="secondary" align="center">
            Your ad will go live shortly ...
          </Text>
        </Column>
        <Row gap={8} wrap justify="center">
          <AppButton kind="text" icon="share" label="Share" onPress={share} />
          <AppButton kind="text" icon="plus" label="Sell Another" onPress={sellAnother} />
          <AppButton kind="text" icon="eye" label="View Ad" onPress={viewAd} />
        </Row>
      </Column>
      <FormBar label="Done" onPress={RootNavigation.popToTabs} />
    </Column>
  )
}
