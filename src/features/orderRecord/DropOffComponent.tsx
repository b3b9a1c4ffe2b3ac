import { vendorTexts } from '@/features/delivery/rules/vendorTexts'
import type { VendorRecord } from '@/features/product/types'
import { useRequest } from '@/toolkit/screens/useRequest'
import type { IconName } from '@/toolkit/theme/icons'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { getVendorDetails } from './getVendorDetails'

interface Props {
  /** From the `pickup_address` of an order or offer. */
  vendorId: string | undefined
  /** The seller drops the item off there, anybody else picks it up. */
  isSeller: boolean
}

/** The card of a drop-off location. It asks for the location itself, and draws nothing without one. */
export function DropOffComponent({ vendorId = '', isSeller }: Props) {
  const { data: vendor, state } = useRequest(() => getVendorDetails({ vendor_id: vendorId }), vendorId || null)
  const isLoading = vendorId !== '' && state === 'loading'
  if (!isLoading && !vendor?.first_name) return null
  return (
    <Card pad={edge} gap={12}>
      <Heading>{isSeller ? 'Drop Off Location:' : 'Pick Up Location:'}</Heading>
      {vendor ? <Vendor vendor={vendor} /> : <VendorSkeleton />}
    </Card>
  )
}

/** As high as most locations, so that the cards below stay where they are. */
const VendorSkeleton = () => (
  <Column role="progressbar" aria-label="Loading" gap={12}>
    <TwoLines />
    <Divider />
    <TwoLines />
    <TwoLines />
    <Skeleton width="40%" height={20} />
  </Column>
)

const TwoLines = () => (
  <Column gap={8}>
    <Skeleton width="55%" height={17} />
    <Skeleton width="85%" height={17} />
  </Column>
)

function Vendor({ vendor }: { vendor: Omit<VendorRecord, 'location'> }) {
  const { address, limitsTitle, weight, size, hours, closed } = vendorTexts(vendor)
  return (
    <>
      <Column gap={2}>
        <Text weight="bold" style={{ textTransform: 'capitalize' }}>
          {vendor.first_name}
        </Text>
        <Text color="secondary">{address}</Text>
      </Column>
      <Divider />

      <Column gap={4}>
        <Text weight="bold">{limitsTitle}</Text>
        <Row wrap style={{ columnGap: 16 }}>
          {weight ? <Limit icon="weight" text={weight} /> : null}
          <Limit icon={vendor.length?.trim() ? 'ruler-measure' : undefined} text={size} />
        </Row>
      </Column>

      {hours && <Days label="Open: " text={hours.join('\n')} />}
      {closed ? <Days label="Close:" text={closed} color="error" /> : null}
    </>
  )
}

const Limit = ({ icon, text }: { icon?: IconName; text: string }) => (
  <Row gap={6} style={{ maxWidth: '100%' }}>
    {icon && <Icon name={icon} size={18} color="secondary" />}
    <Text style={{ flexShrink: 1 }}>{text}</Text>
  </Row>
)

const Days = ({ label, text, color }: { label: string; text: string; color?: 'error' }) => (
  <Row align="start" gap={8}>
    <Text weight="bold" style={{ minWidth: 48 }}>
      {label}
    </Text>
    <Text color={color} style={{ flexShrink: 1 }}>
      {text}
    </Text>
  </Row>
)
