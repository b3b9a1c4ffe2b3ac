import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { readUnderLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { getCityAndState } from '@/features/accounts/requests'
import { ChargeRows } from '@/features/delivery/ChargeRows'
import { AvailabilityHelp } from '@/features/delivery/PickUpPickers'
import { isAhead } from '@/features/delivery/rules/pickUpWindow'
import { preferredD2DTiming } from '@/features/delivery/rules/preferredTimings'
import { useDeliveryCharge } from '@/features/delivery/useDeliveryCharge'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { RootNavigation } from '@/navigation/RootNavigation'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { chargeFields } from '../rules/doorToDoorForm'
import { StepPage } from './StepPage'
import { TimesField } from './TimesField'
import { withPurchase, type StepProps } from './withPurchase'

const notes = [
  "Check seller's availability or send multiple pick-up times for delivery.",
  'Make sure to be available at Drop-off location for Next one hour of Pick-Up timing.',
  'Once you send offer, seller will have 24 hours to accept. You cancel your request any time in-between.',
  'Upon acceptance, order will be placed automatically.',
]

function TimesStep({ product, draft, change }: StepProps<'VicinoraD2DOfferSelectDateAndTime'>) {
  const dispatch = useAppDispatch()
  const fixedCharge = product.driver === 'car' ? product.car_delivery_price || '0' : undefined
  const preferred = preferredD2DTiming.find(({ id }) => id === product.d2d_preferred_timing)

  const dropPastTimes = useEffectEvent(() => change({ times: draft.times.filter(isAhead) }))
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) dropPastTimes()
  }, [isFocused])

  const charge = useDeliveryCharge({
    origin: product.d2d_address,
    destination: draft.D2DAddress,
    fields: chargeFields(draft, product),
    fixedCharge,
    charges: draft.D2DCharges,
    onChange: (D2DCharges) => change({ D2DCharges }),
  })

  const form = useForm({
    draft,
    onChange: change,
    rules: ({ times }) => [[times.length > 0, 'Please add timing(s) to continue.', 'times']],
    send: async ({ D2DZipcode }) => {
      const message = charge.problem()
      if (message) return { message }
      const town = await readUnderLoader(() => getCityAndState({ zipcode: D2DZipcode }))
      if (!town) return
      if (!town.ok || !town.data) return town
      dispatch(changePurchase({ tax: town.data.sales_tax }))
      return {
        next: () => RootNavigation.push('confirmOrderScreen', { orderType: ORDER_TYPE.DELIVERY, fromOffer: true }),
      }
    },
  })

  return (
    <StepPage>
      <KeyboardPage gap={16} footer={<FormBar label="Next" busy={form.isBusy} onPress={form.submit} />}>
        <Column gap={4}>
          <Heading>Select Date & Time</Heading>
          {notes.map((note, place) => (
            <Text key={note} variant="note" color="secondary">{`${place + 1}. ${note}`}</Text>
          ))}
        </Column>
        {preferred && (
          <Column>
            <Row gap={8}>
              <Text variant="title" style={{ flexShrink: 1 }}>
                {"Seller's Preferred Timing :"}
              </Text>
              <AvailabilityHelp />
            </Row>
            <Text>{preferred.option}</Text>
          </Column>
        )}
        <ChargeRows
          charge={fixedCharge ?? draft.D2DCharges?.charges_per_mile}
          miles={fixedCharge ? undefined : charge.miles}
          busy={!fixedCharge && charge.isBusy}
        />
        <TimesField {...form.field('times')} />
      </KeyboardPage>
    </StepPage>
  )
}

export default withPurchase(TimesStep)
