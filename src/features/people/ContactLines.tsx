import { useState } from 'react'
import { copyText, openPhone, openWebLink } from '@/toolkit/outside/openLinks'
import { useNow } from '@/toolkit/screens/useNow'
import type { IconName } from '@/toolkit/theme/icons'
import { touchSize } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { getTodaySchedule, readHours, type BusinessHours } from './businessHours'
import type { Seller } from './types'
import { WeekHours } from './WeekHours'

const joined = (...parts: string[]) => parts.filter(Boolean).join(', ')

export const hasContactLines = ({ address, website_link, phone_no, time }: Seller) =>
  !!(address || website_link || phone_no || readHours(time))

/** The address, web site, phone and hours of a person's business, as far as it has them. */
export function ContactLines({ seller }: { seller: Seller }) {
  const { address, website_link, phone_no } = seller
  const town = joined(seller.city_name, seller.state_name, seller.zipcode)
  const hours = readHours(seller.time)
  if (!hasContactLines(seller)) return null
  return (
    <Column>
      {!!address && (
        <Touch onPress={() => void copyText(joined(address, town), 'Copy Address.')}>
          <Line icon="map-pin" text={address} note={town} />
        </Touch>
      )}
      {!!website_link && (
        <Touch accessibilityRole="link" onPress={() => void openWebLink(website_link)}>
          <Line icon="world" text={website_link} />
        </Touch>
      )}
      {!!phone_no && (
        <Touch accessibilityRole="link" onPress={() => void openPhone(phone_no)}>
          <Line icon="phone" text={phone_no} />
        </Touch>
      )}
      {hours && <Hours hours={hours} />}
    </Column>
  )
}

const Line = ({ icon, text, note }: { icon: IconName; text: string; note?: string }) => (
  <Row gap={12} padY={4} style={{ minHeight: touchSize }}>
    <Icon name={icon} size={20} />
    <Column fill>
      <Text>{text}</Text>
      {!!note && (
        <Text variant="note" color="secondary">
          {note}
        </Text>
      )}
    </Column>
  </Row>
)

function Hours({ hours }: { hours: BusinessHours }) {
  const [visible, setVisible] = useState(false)
  const now = useNow()
  return (
    <Row style={{ marginRight: -8 }}>
      <Column fill>
        <Line icon="clock" text={getTodaySchedule(hours, new Date(now))} />
      </Column>
      <AppButton kind="text" label="More" about="Opening hours" onPress={() => setVisible(true)} />
      <Dialog title="Time" visible={visible} onClose={() => setVisible(false)}>
        <WeekHours hours={hours} />
      </Dialog>
    </Row>
  )
}
