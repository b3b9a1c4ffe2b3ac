import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { openItem } from '@/features/content/openItem'
import { shareLink } from '@/toolkit/outside/openLinks'
import { wallClockText } from '@/toolkit/rules/dates'
import { useNow } from '@/toolkit/screens/useNow'
import { radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { RichText } from '@/toolkit/ui/text/RichText'
import { Text } from '@/toolkit/ui/text/Text'
import { DealPrice } from './DealPrice'
import { daysLeft } from './rules/dealDays'
import type { Deal } from './types'
import { useSaveDeal } from './useSaveDeal'

interface Props {
  deal: Deal
  /** By default it opens the deal's page. */
  onPress?: () => void
  /** How it stands, for whoever has posted or bought it. */
  badge?: ReactNode
  /** For the deal's owner. */
  onEdit?: () => void
  /** What the owner can do with it: a row below the rest. */
  children?: ReactNode
}

/** A deal in a list of cards. */
export function DealCard({ deal, onPress = () => openItem('deal', deal.deals_id), badge, onEdit, children }: Props) {
  const { deals_name, description, offer, host, media, share_link } = deal
  const saveButton = useSaveDeal(deal, deals_name)
  return (
    <Card gap={8}>
      {/* One button lies under all of it. Only the links of the description and the controls keep a finger from it. */}
      <Touch label={deals_name} onPress={onPress} style={StyleSheet.absoluteFill} />
      <Row gap={12} align="start" pointerEvents="box-none">
        <View pointerEvents="none">
          <MediaStill media={media[0]} mark={40} style={styles.picture} />
        </View>
        <Column fill gap={4} pointerEvents="box-none">
          <View pointerEvents="none">
            <Text variant="heading" lines={2}>
              {deals_name}
            </Text>
          </View>
          {description ? <RichText html={description} lines={2} /> : <Text>-</Text>}
          <Column gap={4} pointerEvents="none">
            <Dates deal={deal} />
            <DealPrice offer={offer} />
            {host.name ? (
              <Row gap={6}>
                <Avatar size={20} source={host.profile} name={host.name} />
                <Text variant="note" lines={1} style={styles.shrink}>
                  Hosted by {host.name}
                </Text>
              </Row>
            ) : null}
            <Facts deal={deal} />
          </Column>
        </Column>
      </Row>
      <Row gap={24} pointerEvents="box-none">
        <Row fill pointerEvents="none">
          {badge}
        </Row>
        {onEdit && <AppButton kind="smallOutline" label="Edit" about={deals_name} onPress={onEdit} />}
        <IconButton icon="bookmark" {...saveButton} size={24} color={deal.saved ? 'action' : 'text'} />
        <IconButton
          icon="share-3"
          size={24}
          label={`Share: ${deals_name}`}
          onPress={() => void shareLink(share_link)}
        />
      </Row>
      {children}
    </Card>
  )
}

function Dates({ deal }: { deal: Deal }) {
  const now = useNow()
  return (
    <Text variant="note" color="secondary">
      Start Date: {wallClockText(deal.start_date, 'MMM D, YYYY')}
      {daysLeft(deal, now) === 0 && (
        <Text variant="note" weight="semiBold" color="error">
          {' - EXPIRED'}
        </Text>
      )}
    </Text>
  )
}

/** Who goes there, and where that is. */
function Facts({ deal: { attendance, venue } }: { deal: Deal }) {
  const facts = [...attendance, venue].filter(Boolean)
  return facts.length ? (
    <Text variant="note" color="secondary" lines={1}>
      {facts.join(' • ')}
    </Text>
  ) : null
}

const styles = StyleSheet.create({
  picture: { width: 112, height: 136, borderRadius: radii.card },
  shrink: { flexShrink: 1 },
})
