import { ScrollView } from 'react-native'
import { useAppSelector } from '@/core/store/hooks'
import { valuesOf } from '@/features/product/rules/variants'
import type { ScreenProps } from '@/navigation/routes'
import { addressText } from '@/toolkit/rules/addressText'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MediaCarousel } from '@/toolkit/ui/media/MediaCarousel'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { countedDraft } from '../countedDraft'
import { listingPlace } from '../listingPlace'
import { SubmitBar } from '../SubmitBar'
import type { ListingDraft, VariantCombination } from '../types'
import { useDraftGate } from '../useDraftGate'
import { useListingSubmission } from '../useListingSubmission'
import { DeliveryChoices } from './DeliveryChoices'
import { PickUpDetails } from './PickUpDetails'
import { Entry, Section } from './Section'

/** The whole draft on one page, from which it can be saved. */
export default function AdPreview(_: ScreenProps<'AdPreviewScreen'>) {
  const hasDraft = useDraftGate()
  const draft = useAppSelector(countedDraft)
  const submission = useListingSubmission()

  return (
    <Column fill ground="surface">
      <HeaderBar title="Include Some details" hasLongTitle />
      <ScrollView tabIndex={0}>{hasDraft && <Ad draft={draft} />}</ScrollView>
      <SubmitBar onSubmit={submission.submit} disabled={submission.isBusy} />
      {submission.overlays}
    </Column>
  )
}

function Ad({ draft }: { draft: ListingDraft }) {
  const { category, subCategory, childCategory, variants, productAttributes } = draft
  const place = useAppSelector(listingPlace)
  const [cheapest] = [...variants].sort((one, other) => Number(one.price) - Number(other.price))
  const path = [category, subCategory, childCategory].flatMap((level) => level?.name || [])
  const attributes = (category?.cat_attibute ?? []).flatMap(({ filter_id, name }) => {
    const entry = productAttributes.find((one) => one.filter_id === filter_id)
    return entry?.value ? `${name} : ${entry.value}` : []
  })

  return (
    <>
      <MediaCarousel media={draft.uploadImage} height={320} />
      <Column gap={4} pad={edge}>
        <Row gap={16} justify="between">
          <Text variant="display">{`$ ${cheapest?.price ?? draft.productPrice}`}</Text>
          <Text variant="note" color="secondary" align="right" style={{ flexShrink: 1 }}>
            {place && addressText([place.address], place.zip)}
          </Text>
        </Row>
        <Heading>{draft.productTitle}</Heading>
      </Column>

      <Section>
        <Column gap={16}>
          {variants.length === 0 && <Text variant="title">{`Quantity : ${draft.productQuantity}`}</Text>}
          {draft.productConditionName !== '' && <Entry title="Product Condition :">{draft.productConditionName}</Entry>}
          <Entry title="Category(s)">{path.join(', ')}</Entry>
        </Column>
      </Section>
      {draft.productDescribe !== '' && (
        <Section title="Description">
          <Text>{draft.productDescribe}</Text>
        </Section>
      )}
      {variants.length > 0 && <Variations variants={variants} />}
      {attributes.length > 0 && (
        <Section title="Attributes">
          {attributes.map((line) => (
            <Text key={line}>{line}</Text>
          ))}
        </Section>
      )}
      {draft.productVicinoraD2DSwitch && draft.D2DAddress !== '' && <PickUpDetails pickUp={draft} />}
      <DeliveryChoices draft={draft} />
    </>
  )
}

const Variations = ({ variants }: { variants: VariantCombination[] }) => (
  <Section title="Variation(s) :">
    <Text color="secondary">{variants[0]?.fields.map(({ title }) => title).join(' - ')}</Text>
    {variants.map((variant, index) => (
      <Entry key={index} title={valuesOf(variant).join(' - ')}>
        {`Available Qty : ${variant.quantity} - Price : $${variant.price}`}
      </Entry>
    ))}
  </Section>
)
