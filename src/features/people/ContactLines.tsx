import { useState, type ReactNode } from 'react'
import { copyText, openPhone, openWebLink } from '@/toolkit/outside/openLinks'
import type { IconName } from '@/toolkit/theme/icons'
import { touchSize } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { readHours, type BusinessHours } from './businessHours'
import { TodayHours } from './TodayHours'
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
          <Line icon="map-pin">
            <Text>{address}</Text>
            {!!town && (
              <Text variant="note" color="secondary">
                {town}
              </Text>
            )}
          </Line>
        </Touch>
      )}
      {!!website_link && (
        <Touch accessibilityRole="link" onPress={() => void openWebLink(website_link)}>
          <Line icon="world">
            <Text>{website_link}</Text>
          </Line>
        </Touch>
      )}
      {!!phone_no && (
        <Touch accessibilityRole="link" onPress={() => void openPhone(phone_no)}>
          <Line icon="phone">
            <Text>{phone_no}</Text>
          </Line>
        </Touch>
      )}
      {hours && <Hours hours={hours} />}
    </Column>
  )
}

const Line = ({ icon, children }: { icon: IconName; children: ReactNode }) => (
  <Row gap={12} padY={4} style={{ minHeight: touchSize }}>
    <Icon name={icon} size={20} />
    <Column fill>{children}</Column>
  </Row>
)

function Hours({ hours }: { hours: BusinessHours }) {
  const [visible, setVisible] = useState(false)
  return (
    <Row style={{ marginRight: -8 }}>
      <Column fill>
        <Line icon="clock">
          <TodayHours hours={hours} />
        </Line>
      </Column>
      <AppButton kind="text" label="More" about="Opening hours" onPress={() => setVisible(true)} />
      <Dialog title="Time" visible={visible} onClose={() => setVisible(false)}>
        <WeekHours hours={hours} />
      </Dialog>
    </Row>
  )
}
