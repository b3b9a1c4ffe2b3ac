import { useRef } from 'react'
import { toast } from '@/core/signals/overlays'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Stepper } from '@/toolkit/ui/choices/Stepper'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { MediaItem } from '@/toolkit/upload/types'
import { itemSearchAutocomplete } from '../requests'
import { longestNote, mostPhotosPerItem } from '../rules/items'
import type { DeliveryItem, ItemSearchResult } from '../types'
import { ItemKindField } from './ItemKindField'

interface Props {
  /** The item that is being changed. */
  item: DeliveryItem | undefined
  /** What to say if the list takes no other item. */
  noRoom: string | undefined
  onSave: (item: DeliveryItem, addsMore: boolean) => void
}

/** The kind of a kept item: as the server has it today, or else as it was kept. */
function useKindOf(item: DeliveryItem | undefined): ItemSearchResult | null {
  const found = useRequest(() => itemSearchAutocomplete({ search: item?.name ?? '' }), item?.name ?? null).data
  if (!item) return null
  const { name, level, max_order } = item
  return found?.find((kind) => kind.name === name) ?? { name, level_number: level, max_order }
}

export function ItemFields({ item, noRoom, onSave }: Props) {
  const keptKind = useKindOf(item)
  const addsMore = useRef(false)

  const form = useForm({
    initial: {
      chosen: null as ItemSearchResult | null,
      quantity: Number(item?.quantity ?? 1),
      description: item?.description ?? '',
      photos: (item?.photo ?? []).map(({ uri }): MediaItem => ({ uri, video: false })),
    },
    rules: ({ chosen }) => [[!!(chosen ?? keptKind), 'Please select an item.', 'chosen']],
    send: ({ chosen, quantity, description, photos }) => {
      const { name, level_number: level, max_order } = (chosen ?? keptKind)!
      const photo = photos.map(({ uri }) => ({ uri }))
      const count = String(Math.min(quantity, Number(max_order) || 1))
      return { next: () => onSave({ name, description, photo, quantity: count, level, max_order }, addsMore.current) }
    },
  })
  useDiscardGuard(form.hasChanged)
  const kind = form.values.chosen ?? keptKind

  const save = (andAnother: boolean) => {
    if (noRoom && (andAnother || !item)) return toast(noRoom)
    addsMore.current = andAnother
    form.submit()
  }

  const buttons = (
    <BottomBar>
      <AppButton fill label="SAVE" onPress={() => save(false)} />
      <AppButton fill label="ADD MORE" kind="secondary" onPress={() => save(true)} />
    </BottomBar>
  )

  return (
    <KeyboardPage gap={16} footer={buttons}>
      <Heading>Item Form</Heading>
      <ItemKindField {...form.field('chosen')} value={kind} />

      <Column gap={4}>
        <Text variant="title">Quantity</Text>
        <Row justify="between" gap={12}>
          <Text>How many ?</Text>
          <Stepper label="Quantity" most={Number(kind?.max_order) || 1} {...form.field('quantity')} />
        </Row>
        {kind && (
          <Text variant="note" color="secondary">{`Maximum allowed Qty for selected item(s) : ${kind.max_order}`}</Text>
        )}
      </Column>

      <TextField
        label="Add Details"
        placeholder="Add Details about this item ( Dimensions , Weight, etc )"
        multiline
        maxLength={longestNote}
        {...form.field('description')}
      />

      <Column gap={8}>
        <Text variant="title">Item Photo (Optional)</Text>
        <MediaField variant="smallStrip" max={mostPhotosPerItem} newFirst empty={addPhoto} {...form.field('photos')} />
      </Column>
    </KeyboardPage>
  )
}

const addPhoto = (
  <Row gap={8} justify="center" ground="page" radius="field" style={{ height: 80 }}>
    <Icon name="photo-plus" size={20} />
    <Text variant="title">ADD A PHOTO</Text>
  </Row>
)
