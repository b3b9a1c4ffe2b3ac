import { FlashList } from '@shopify/flash-list'
import { useDeferredValue, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { OrderedCell } from '@/toolkit/lists/OrderedCell'
import { holdsTyped } from '@/toolkit/rules/searchWords'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import type { Loading } from '@/toolkit/screens/useLoader'
import { edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

export interface Place {
  id: string
  name: string
}

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  /** "Select City" */
  title: string
  /** Of the search box. A short list has none. */
  placeholder?: string
  places: readonly Place[]
  /** Brings the places, if they may still be on their way. */
  request?: Loading
  chosen: readonly string[]
  onPick: (id: string) => void
  onSave: () => void
}

const rowHeight = 48

/** A page of countries, states or cities to tick. Of the country's 29,000 cities it draws only those in sight. */
export function PlaceChooser({ title, placeholder, places, request, chosen, onPick, onSave, ...overlay }: Props) {
  const [typed, setTyped] = useState('')
  const sought = useDeferredValue(typed)
  const isSought = holdsTyped(sought)
  const found = sought ? places.filter(({ name }) => isSought(name)) : places
  const ticked = new Set(chosen)
  const { bottom } = useSafeAreaInsets()

  return (
    <ModalContainer aboveKeyboard label={title} onClosed={() => setTyped('')} {...overlay}>
      <HeaderBar title={title} right={<AppButton kind="header" label="Save" onPress={onSave} />} />
      {placeholder && (
        <Row padX={edge} padY={8}>
          <SearchField placeholder={placeholder} value={typed} onChange={setTyped} />
        </Row>
      )}
      <FlashList
        key={sought} // Another search starts at the top.
        data={found}
        keyExtractor={({ id }) => id}
        CellRendererComponent={OrderedCell}
        keyboardShouldPersistTaps="handled"
        extraData={chosen}
        contentContainerStyle={{ paddingBottom: bottom }}
        renderItem={({ item: { id, name } }) => (
          <PlaceRow name={name} isChosen={ticked.has(id)} onPress={() => onPick(id)} />
        )}
        ListEmptyComponent={
          request ? (
            <Placeholder request={request} skeleton={<SkeletonRows pictureSize={0} />} />
          ) : (
            <Column pad={edge}>
              <Text color="secondary">No place has this name.</Text>
            </Column>
          )
        }
      />
    </ModalContainer>
  )
}

interface RowProps {
  name: string
  isChosen: boolean
  onPress: () => void
}

const PlaceRow = ({ name, isChosen, onPress }: RowProps) => (
  <Touch accessibilityRole="checkbox" aria-checked={isChosen} label={name} onPress={onPress}>
    <Row gap={12} padX={edge} ground={isChosen ? 'chosen' : undefined} style={styles.row}>
      <Column fill>
        <Text lines={1} weight={isChosen ? 'semiBold' : 'regular'}>
          {name}
        </Text>
      </Column>
      {isChosen && <Icon name="check" size={18} color="action" />}
    </Row>
  </Touch>
)

const styles = StyleSheet.create({ row: { height: rowHeight } })
