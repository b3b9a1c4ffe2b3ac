import type { ReactNode } from 'react'
import { copyText, openWebLink } from '@/toolkit/outside/openLinks'
import { AppImages } from '@/toolkit/theme/images'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { dealPlace } from '../rules/codes'
import { venueLine } from '../rules/dealTexts'
import type { DealDetails } from '../types'

/** The address of a deal, which a press copies, or the website of an online one. */
export function WhereToGo({ deal }: { deal: DealDetails }) {
  const { type, venue_location, business_name, seller } = deal
  if (type === dealPlace.online) {
    const open = () => void (venue_location && openWebLink(venue_location))
    return (
      <Place title="Visit online" text="Click here to grab this deal online" onPress={open}>
        <AppImage source={AppImages.onlineDeal} bare style={{ width: 48, height: 48 }} />
      </Place>
    )
  }
  if (!venue_location) return null
  return (
    <Place
      title={business_name || (seller?.first_name ?? '')}
      text={venueLine(deal)}
      onPress={() => void copyText(venueLine(deal), 'Copy Venue Location.')}
    >
      <Row justify="center" ground="page" radius="field" style={{ width: 40, height: 40 }}>
        <Icon name="map-pin" size={20} />
      </Row>
    </Place>
  )
}

interface PlaceProps {
  title: string
  text: string
  onPress: () => void
  /** The mark at the left. */
  children: ReactNode
}

const Place = ({ title, text, onPress, children }: PlaceProps) => (
  <Touch label={`${title}, ${text}`} onPress={onPress}>
    <Row gap={12} style={{ paddingBottom: 16 }}>
      {children}
      <Column fill>
        <Text variant="title">{title}</Text>
        <Text variant="note" color="secondary" lines={2}>
          {text}
        </Text>
      </Column>
      <Icon name="chevron-right" size={18} color="placeholder" />
    </Row>
  </Touch>
)
