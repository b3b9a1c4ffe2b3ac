import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { slot } from '@/core/slots'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { sellerProfiles } from '@/features/people/sellerProfiles'
import { UserBadges } from '@/features/people/UserBadges'
import type { ScreenProps } from '@/navigation/routes'
import { lastPart } from '@/toolkit/rules/links'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { StoreSkeleton } from './StoreSkeleton'
import { StoreTabs } from './StoreTabs'

/** Somebody's store: who they are, and all that they offer. */
export default function StorePage({ route, navigation }: ScreenProps<'SellerProductsList'>) {
  const { sellerId, profile = '', isPublicProfile } = route.params
  const user = useLoginGate('above')

  // The app tells stores apart by their `sellerId`: without it, another link would open in this one's place.
  useEffect(() => {
    if (!sellerId) navigation.setParams({ sellerId: lastPart(profile) })
  }, [navigation, sellerId, profile])
  return user && sellerId ? <Store sellerId={sellerId} isPreview={!!isPublicProfile} /> : null
}

function Store({ sellerId, isPreview }: { sellerId: string; isPreview: boolean }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const detail = useDetail(sellerProfiles, sellerId)
  const unsaved = useAppSelector((state) => (isPreview ? slot('unsavedPage')[0]?.(state) : null) ?? null)
  const seller = detail.data

  // Whether sellers take inquiries is one of them.
  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  return (
    // The key makes it a new screen when the seller arrives, which moves the focus on to their name.
    <Column key={seller ? 'store' : 'waiting'} fill ground="surface">
      <HeaderBar
        title={seller?.first_name ?? 'Store'}
        titleIcon={seller && <UserBadges person={seller} />}
        right={
          <IconButton
            icon="qrcode"
            size={24}
            label="QR code"
            onPress={() => navigation.navigate('QRcodeScreen', { userId: sellerId, screenName: 'AddBuissness' })}
          />
        }
      />
      {seller ? (
        <StoreTabs seller={seller} request={detail} isPreview={isPreview} unsaved={unsaved} />
      ) : (
        <LoadedPage request={detail} skeleton={<StoreSkeleton />} />
      )}
    </Column>
  )
}
