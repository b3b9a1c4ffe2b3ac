import { useSettings } from '@/core/store/hooks'
import { locationLine } from '@/features/delivery/rules/locationLine'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { fetchShippoParcelList } from '../requests'
import { ownShippingCost } from '../rules/deliveryRules'
import { parcelSize, shipFromLine } from '../shipFrom/parcelTexts'
import type { ListingDraft } from '../types'
import { Entry, Section } from './Section'

/** What was switched on in the delivery step. */
export function DeliveryChoices({ draft }: { draft: ListingDraft }) {
  const { hasShipping: mayShip, hasDropOff: mayDropOff } = useSettings() ?? {}
  const { productShippingSwitch: ships, productDropoffSwitch: dropsOff, productMinimumAmountOffer: minimum } = draft
  const takesOffers = draft.productMinimumAmountOfferSwitch
  if (!ships && !dropsOff && !takesOffers && !draft.productVicinoraD2DSwitch) return null

  return (
    <Section title="Option(s) Selected">
      <Column gap={16}>
        {draft.productVicinoraD2DSwitch && <Text variant="title">Vicinora Door to Door</Text>}
        {mayShip && ships && <Shipping draft={draft} />}
        {mayDropOff && dropsOff && (
          <Entry title="DropOff Locations">
            {draft.selectedDropOffCustomData.map((vendor, index) => (
              <Column key={vendor.vendor_id} padY={2}>
                <Text>{`${index + 1}. ${vendor.first_name}`}</Text>
                <Text variant="note" color="secondary">
                  {locationLine(vendor)}
                </Text>
              </Column>
            ))}
          </Entry>
        )}
        {(mayShip || mayDropOff) && takesOffers && (
          <Entry title="Minimum accept offer :">
            {draft.variants.length ? `${minimum}% less than original price.` : `$${minimum}`}
          </Entry>
        )}
      </Column>
    </Section>
  )
}

function Shipping({ draft }: { draft: ListingDraft }) {
  const ownCost = ownShippingCost(draft)
  if (ownCost) return <Entry title="Shipping Cost :">{`$ ${ownCost}`}</Entry>
  return (
    <Entry title="Shipping Details">
      {draft.shipping_free ? 'Free shipping for buyer.' : <Parcel draft={draft} />}
    </Entry>
  )
}

function Parcel({ draft }: { draft: ListingDraft }) {
  const parcel = useRequest(() => fetchShippoParcelList()).data?.find(({ parcel_id }) => parcel_id === draft.parcel_id)
  return (
    <>
      <Text color="secondary">{shipFromLine(draft)}</Text>
      <Text color="secondary">{`Weight : ${draft.shipping_weight} ${draft.shipping_weight_type}`}</Text>
      {parcel && <Text color="secondary">{`Parcel : ${parcel.parcel_name} ${parcelSize(parcel)}`}</Text>}
    </>
  )
}
