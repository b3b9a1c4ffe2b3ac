import type { ReactNode } from 'react'
import { DeliveryDetails } from '@/features/delivery/DeliveryDetails'
import { addressLine } from '@/features/delivery/rules/addresses'
import { timingTexts } from '@/features/delivery/rules/timings'
import type { DeliveryTiming } from '@/features/delivery/types'
import type { Role } from '@/features/orderRecord/types'
import { edge } from '@/toolkit/theme/tokens'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Field } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { goesByCar, isAccepted } from '../rules/offerState'
import type { Offer } from '../types'
import type { AcceptanceForm } from './useAcceptance'

interface Props {
  offer: Offer
  role: Role
  /** For the seller of a pending offer, who chooses a time and agrees to the helpers. */
  form: AcceptanceForm | undefined
}

/** What a door-to-door offer asks of a driver. */
export function DriverCards({ offer, role, form }: Props) {
  const { delivery, product } = offer
  const isSeller = role === 'seller'
  const isByVan = !goesByCar(offer)
  const dropOff = addressLine(delivery.dropoff_apartment_no, delivery.d2d_address, delivery.d2d_buyer_zipcode)
  const pickUp = addressLine(product.d2d_apartment_no, product.d2d_address, product.zipcode)

  return (
    <>
      {form && delivery.items.length > 0 && (
        <Block title="Note :">
          <Text color="good">Your address will be shared with Buyer after you have accepted this offer.</Text>
        </Block>
      )}
      <DeliveryDetails
        blocks={[
          { title: 'Your Address', text: isSeller ? pickUp : dropOff },
          !isSeller && isAccepted(offer) && { title: "Seller's Address", text: pickUp },
          { title: 'Your Mobile', text: isSeller ? delivery.mobile_no : delivery.buyer_mobile },
          { title: 'Delivery item(s)', items: delivery.items },
          !isSeller && isByVan && { title: 'Options', options: delivery.options },
          isAccepted(offer) && { title: 'Selected Delivery Time', timing: delivery.sellerTime },
        ]}
      />
      {!isAccepted(offer) && delivery.timings.length > 0 && <Timings timings={delivery.timings} form={form} />}
      {isByVan && delivery.id !== '' && <HelperRequest text={delivery.d2d_helper_option} form={form} />}
    </>
  )
}

const Block = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card pad={edge} gap={8}>
    <Heading>{title}</Heading>
    {children}
  </Card>
)

function Timings({ timings, form }: { timings: DeliveryTiming[]; form: Props['form'] }) {
  const field = form?.field('time')
  return (
    <Block title="Delivery Pickup Timings">
      <Field error={field?.error}>
        <Column gap={8}>
          {timings.map((timing, place) => {
            const { date, time } = timingTexts(timing)
            return (
              <Row key={place} gap={12}>
                <Column fill>
                  <Text variant="title">{date}</Text>
                  <Text color="secondary">{time}</Text>
                </Column>
                {field && (
                  <Chip
                    kind="option"
                    label="Select"
                    about={`${date}, ${time}`}
                    // By its value, since a reload brings new records.
                    chosen={timing.date === field.value?.date && timing.time === field.value.time}
                    onPress={() => field.onChange(timing)}
                  />
                )}
              </Row>
            )
          })}
        </Column>
      </Field>
    </Block>
  )
}

function HelperRequest({ text, form }: { text: string; form: Props['form'] }) {
  const field = form?.field('agreesToHelpers')
  return (
    <Block title="Helper Request">
      <Field error={field?.error}>
        <Row gap={12}>
          <Column fill>
            <Text>{text}</Text>
          </Column>
          {field && <Chip kind="option" label="Agree" chosen={field.value} onPress={() => field.onChange(true)} />}
        </Row>
      </Field>
    </Block>
  )
}
