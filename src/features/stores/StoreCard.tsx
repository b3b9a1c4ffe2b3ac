import { useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSettings, useUser } from '@/core/store/hooks'
import { useChanged } from '@/core/store/useChanged'
import { useMark } from '@/core/store/useMark'
import type { BusinessHours } from '@/features/people/businessHours'
import { FollowButton } from '@/features/people/FollowButton'
import { TodayHours } from '@/features/people/TodayHours'
import { useOpenStore } from '@/features/people/useOpenStore'
import { WeekHours } from '@/features/people/WeekHours'
import { copyText, openPhone, openWebLink, shareLink } from '@/toolkit/outside/openLinks'
import { isGateOpen } from '@/core/session/rules'
import { useSaveButton } from '@/toolkit/screens/useSaveButton'
import type { IconName } from '@/toolkit/theme/icons'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { SidePicture } from '@/toolkit/ui/media/SidePicture'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { SheetScroll } from '@/toolkit/ui/overlays/SheetScroll'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { businessBookMark } from './requests'
import { shopKind } from './shopKind'
import type { Shop } from './types'

interface Props {
  /** As it was loaded. The card knows by itself what has changed since. */
  shop: Shop
  /** The card stands on the owner's store page already, so a press on it does nothing. */
  isOnStorePage?: boolean
}

/** A business page in a list: a press opens its owner's store page. */
export function StoreCard({ shop: asLoaded, isOnStorePage }: Props) {
  const shop = useChanged(shopKind, asLoaded)
  const openStore = useOpenStore()
  const { user_id, shop_name, place, hours, counts } = shop
  return (
    <Card gap={10}>
      {/* One button lies under all of it. Only the controls keep a finger from it. */}
      {!isOnStorePage && <Touch label={shop_name} onPress={() => openStore(user_id)} style={StyleSheet.absoluteFill} />}
      <Row gap={12} align="start" pointerEvents="box-none">
        <SidePicture source={shop.profile} size={80} />
        <Column fill gap={2} pointerEvents="box-none">
          <View pointerEvents="none">
            <Text variant="heading" lines={2}>
              {shop_name}
            </Text>
          </View>
          {!!place && (
            <Touch
              label={`Copy address: ${place}`}
              hitSlop={4}
              onPress={() => void copyText(place, 'Copy Address.')}
              style={styles.place}
            >
              <Line icon="map-pin">
                <Text variant="note" color="secondary" style={styles.shrink}>
                  {place}
                </Text>
              </Line>
            </Touch>
          )}
          {hours && <Hours {...shop} hours={hours} />}
          {counts.length > 0 && (
            <View pointerEvents="none">
              <Text variant="note" weight="semiBold" lines={1}>
                {counts.join(' • ')}
              </Text>
            </View>
          )}
        </Column>
      </Row>
      <Actions shop={shop} />
    </Card>
  )
}

const Line = ({ icon, children }: { icon: IconName; children: ReactNode }) => (
  <Row gap={4} align="start" style={styles.line}>
    <Icon name={icon} size={14} color="secondary" />
    {children}
  </Row>
)

/** Today's hours, and the sheet with those of the whole week. */
function Hours({ shop_id, shop_name, hours }: Shop & { hours: BusinessHours }) {
  // A sheet comes with its first opening. Until then, the many cards of a list are lighter without.
  const [sheet, setSheet] = useState({ of: '', visible: false })
  const show = (visible: boolean) => setSheet({ of: shop_id, visible })
  return (
    <Row gap={8} align="start" pointerEvents="box-none">
      <View pointerEvents="none" style={styles.shrink}>
        <Line icon="clock">
          <TodayHours hours={hours} variant="note" color="secondary" />
        </Line>
      </View>
      <Touch
        label={`More..: Hours of ${shop_name}`}
        hitSlop={{ top: 8, bottom: 16, left: 8, right: 16 }}
        onPress={() => show(true)}
        style={styles.line}
      >
        <Text variant="note" weight="semiBold" color="action">
          More..
        </Text>
      </Touch>
      {sheet.of === shop_id && (
        <BottomSheet
          title={`${shop_name} Hours`}
          hasCross
          height={350}
          visible={sheet.visible}
          onClose={() => show(false)}
        >
          <SheetScroll tabIndex={0}>
            <WeekHours hours={hours} whenClosed="CLOSED" />
          </SheetScroll>
        </BottomSheet>
      )}
    </Row>
  )
}

/** Following, calling, the web site, sharing and the bookmark. */
function Actions({ shop }: { shop: Shop }) {
  const { shop_id, user_id, shop_name, phone_no, website, link, saved } = shop
  const isOwn = useUser()?.user_id === user_id
  const isCallable = isGateOpen(useSettings(), 'call_now', shop.isPremium)
  const setSaved = useMark(shopKind, shop_id, 'saved', (on) => businessBookMark({ shop_id, saved: on ? '1' : '0' }))
  const saveButton = useSaveButton(saved, setSaved, { about: shop_name })
  return (
    <Row gap={16} justify="between" pointerEvents="box-none">
      <Row fill gap={8} wrap pointerEvents="box-none">
        {!isOwn && <FollowButton person={{ ...shop, first_name: shop_name }} />}
        {!!phone_no && isCallable && (
          <AppButton
            kind="smallOutline"
            icon="phone"
            label="Call us"
            about={shop_name}
            onPress={() => void openPhone(phone_no)}
          />
        )}
        {!!website && (
          <AppButton
            kind="smallOutline"
            icon="world"
            label="Website"
            about={shop_name}
            onPress={() => void openWebLink(website)}
          />
        )}
      </Row>
      <IconButton icon="share-3" size={20} label={`Share: ${shop_name}`} onPress={() => void shareLink(link)} />
      <IconButton icon="bookmark" {...saveButton} size={20} color={saved ? 'action' : 'text'} />
    </Row>
  )
}

const styles = StyleSheet.create({
  place: { alignSelf: 'flex-start', maxWidth: '100%' },
  line: { paddingVertical: 2 },
  shrink: { flexShrink: 1, minWidth: 0 },
})
