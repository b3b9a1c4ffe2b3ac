import type { VendorRecord } from '@/features/product/types'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { vendorTexts } from '../rules/vendorTexts'

interface Props {
  vendor: VendorRecord
  role: 'checkbox' | 'radio'
  isChosen: boolean
  onPress: () => void
}

/** A drop-off point with its limits for parcels and its opening hours. */
export function LocationRow({ vendor, role, isChosen, onPress }: Props) {
  const { address, limitsTitle, weight, size, hours, closed } = vendorTexts(vendor)

  return (
    <Touch accessibilityRole={role} aria-checked={isChosen} onPress={onPress}>
      <Row gap={12} pad={16} align="start" ground={isChosen ? 'chosen' : 'surface'}>
        <Column fill gap={8}>
          <Column>
            <Text weight="bold" style={{ textTransform: 'capitalize' }}>
              {vendor.first_name}
            </Text>
            <Text color="secondary">{address}</Text>
          </Column>

          <Column gap={2}>
            <Label>{limitsTitle}</Label>
            <Row gap={4} wrap>
              {weight !== '' && (
                <>
                  <Icon name="weight" size={14} />
                  <Text variant="note" style={{ marginRight: 8 }}>
                    {weight}
                  </Text>
                </>
              )}
              {!!vendor.length?.trim() && <Icon name="ruler-measure" size={14} />}
              <Text variant="note">{size}</Text>
            </Row>
          </Column>

          {!!hours?.length && (
            <Row gap={4} align="start">
              <Label>Open: </Label>
              <Text variant="note" style={{ flex: 1 }}>
                {hours.join('\n')}
              </Text>
            </Row>
          )}
          {closed !== '' && (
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
