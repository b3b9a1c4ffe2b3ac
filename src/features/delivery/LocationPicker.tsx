import { useEffect, useEffectEvent, useState } from 'react'
import { FlatList } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { VendorRecord } from '@/features/product/types'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { LocationRow } from './locations/LocationRow'
import { shownLocations } from './locations/shownLocations'

const purposes = {
  dropOff: {
    title: 'Select Dropoff Locations',
    placeholder: 'Search for dropoff locations...',
  },
  pickUp: {
    title: 'Select pickup location',
    placeholder: 'Search for pickup locations...',
  },
}

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  /** A seller chooses several points to drop off at, a buyer one to pick up from. */
  purpose: keyof typeof purposes
  vendors: readonly VendorRecord[]
  /** The confirmed `vendor_id`s. Each opening starts from them. */
  value: readonly string[]
  /** Called by "Confirm" only. */
  onChange: (vendorIds: string[]) => void
}

/** The drop-off points to choose from, above the whole screen. Open it from a `PickerField`. */
export function LocationPicker({ visible, onClose, purpose, vendors, value, onChange }: Props) {
  const { title, placeholder } = purposes[purpose]
  const takesSeveral = purpose === 'dropOff'
  const [search, setSearch] = useState('')
  /** Null until a row is touched. */
  const [touched, setTouched] = useState<string[] | null>(null)
  const ticked = touched ?? [...value]

  const close = useEffectEvent(onClose)
  useEffect(() => listen(ListenerNames.DROPOFF_SELECTOR.CLOSE, () => close()), [])

  const touch = (id: string) => {
    if (!takesSeveral) return setTouched([id])
    setTouched(ticked.includes(id) ? ticked.filter((other) => other !== id) : [id, ...ticked])
  }
  const confirm = () => {
    onChange(ticked)
    onClose()
  }

  return (
    <ModalContainer aboveKeyboard label={title} visible={visible} onClose={onClose} onClosed={() => setTouched(null)}>
      <HeaderBar title={title} hasLongTitle hasBack={false} />
      <Row padX={16} padY={12}>
        <SearchField placeholder={placeholder} value={search} onChange={setSearch} />
      </Row>
      <Divider />
      <FlatList
        role={takesSeveral ? 'group' : 'radiogroup'}
        aria-label="Locations"
        data={shownLocations(vendors, search, takesSeveral ? ticked : [])}
        keyExtractor={({ vendor_id }) => vendor_id}
        keyboardShouldPersistTaps="handled"
        ItemSeparatorComponent={Divider}
        renderItem={({ item }) => (
          <LocationRow
            vendor={item}
            role={takesSeveral ? 'checkbox' : 'radio'}
            isChosen={ticked.includes(item.vendor_id)}
            onPress={() => touch(item.vendor_id)}
          />
        )}
      />
      <BottomBar>
        <AppButton fill kind="secondary" label="CANCEL" onPress={onClose} />
        <AppButton fill label="CONFIRM" onPress={confirm} />
      </BottomBar>
    </ModalContainer>
  )
}
