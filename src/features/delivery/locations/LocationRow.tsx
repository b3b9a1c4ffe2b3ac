import type { VendorRecord } from '@/features/product/types'
import { parseJSONList } from '@/toolkit/rules/json'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { locationLine } from '../rules/locationLine'

interface Props {
  vendor: VendorRecord
  role: 'checkbox' | 'radio'
  isChosen: boolean
  onPress: () => void
}

const isGiven = (text: unknown) => typeof text === 'string' && text.trim() !== ''

/** A drop-off point with its limits for parcels and its opening hours. */
export function LocationRow({ vendor, role, isChosen, onPress }: Props) {
  const { first_name, weight, length = '', width = '', height = '', time, closed } = vendor
  const hours = Array.isArray(time) ? time : parseJSONList<{ time: string }>(time)

  return (
    <Touch accessibilityRole={role} aria-checked={isChosen} onPress={onPress}>
      <Row gap={12} pad={16} align="start" ground={isChosen ? 'chosen' : 'surface'}>
        <Column fill gap={8}>
          <Column>
            <Text weight="bold" style={{ textTransform: 'capitalize' }}>
              {first_name}
            </Text>
            <Text color="secondary">{locationLine(vendor)}</Text>
          </Column>

          <Column gap={2}>
            <Label>{`Allowed ${isGiven(weight) ? 'weight & ' : ''}size : `}</Label>
            <Row gap={4} wrap>
              {isGiven(weight) && (
                <>
                  <Icon name="weight" size={14} />
                  <Text variant="note" style={{ marginRight: 8 }}>
                    {weight}
                  </Text>
                </>
              )}
              {isGiven(length) && <Icon name="ruler-measure" size={14} />}
              <Text variant="note">{`${length} x ${width} x ${height} (L x W x H)`}</Text>
            </Row>
          </Column>

          {hours.length > 0 && (
            <Row gap={4} align="start">
              <Label>Open: </Label>
              <Text variant="note" style={{ flex: 1 }}>
                {hours.map((entry) => entry?.time).join('\n')}
              </Text>
            </Row>
          )}
          {isGiven(closed) && (
            <Row gap={4} align="start">
              <Label>Close:</Label>
              <Text variant="note" color="error" style={{ flex: 1 }}>
                {closed}
              </Text>
            </Row>
          )}
        </Column>
        <Column style={{ width: 24 }}>{isChosen && <Icon name="circle-check" filled color="good" />}</Column>
      </Row>
    </Touch>
  )
}

const Label = ({ children }: { children: string }) => (
  <Text variant="note" weight="semiBold" style={{ minWidth: 38 }}>
    {children}
  </Text>
)
