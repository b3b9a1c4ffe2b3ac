import { useState } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { queueMedia } from '@/features/content/queueMedia'
import { useSampleListings } from '@/features/content/useSampleListings'
import { products } from '@/features/product/products'
import { getProductDetails } from '@/features/product/requests'
import type { ProductRecord } from '@/features/product/types'
import { Group } from '@/toolkit/samples/Group'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column } from '@/toolkit/ui/layout/Box'
import { mediaFromRecord, splitMedia } from '@/toolkit/upload/mediaItems'

export default function ListingSamples() {
  const listings = useSampleListings()
  const [chosen, setChosen] = useState('')
  const product_id = listings.find(({ value }) => value === chosen)?.value
  // Each finished upload starts the edit anew, from what the server holds then.
  const uploadedAt = useAppSelector((state) => state.records.createdAt[products.name])
  const key = product_id ? `${product_id} ${uploadedAt}` : null
  const { data: record } = useRequest(() => getProductDetails({ product_id: chosen }), key)

  return (
    <Group title="MediaField, mediaFromRecord, splitMedia, queueMedia">
      <SelectField label="Listing to illustrate" items={listings} value={chosen} onChange={setChosen} />
      {record && <ListingMedia key={key} record={record} />}
    </Group>
  )
}

function ListingMedia({ record }: { record: ProductRecord }) {
  const dispatch = useAppDispatch()
  const isUploading = useAppSelector((state) => state.backgroundUpload.isUploading)
  const [items, setItems] = useState(() => mediaFromRecord(record))

  const save = () => {
    const { withSave, upload } = splitMedia(items, { isEdit: true })
    // Nothing else of the listing is saved here, so the kept lists travel in an upload without files.
    dispatch(queueMedia('product', record.product_id, upload ?? withSave))
  }

  return (
    <Column role="group" accessibilityLabel="Media of the listing" gap={12}>
      <MediaField
        value={items}
        onChange={setItems}
        max={8}
        videosBelow={5}
        advice="Uploading more photos increases your chance of closing a deal"
      />
      <AppButton kind="secondary" label="Save the media" busy={isUploading} onPress={save} />
    </Column>
  )
}
