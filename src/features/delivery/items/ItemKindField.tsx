import { useState } from 'react'
import type { FormField } from '@/toolkit/forms/useForm'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Row } from '@/toolkit/ui/layout/Box'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { SheetScroll } from '@/toolkit/ui/overlays/SheetScroll'
import { Text } from '@/toolkit/ui/text/Text'
import { itemSearchAutocomplete } from '../requests'
import { SuggestionRow } from '../suggestions/SuggestionRow'
import { useSuggestions } from '../suggestions/useSuggestions'
import type { ItemSearchResult } from '../types'

const shortestSearch = 3

/** One of the kinds of things that the drivers carry, found by its name. */
export function ItemKindField({ value, onChange, error }: FormField<ItemSearchResult | null>) {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  const choose = (kind: ItemSearchResult) => {
    onChange(kind)
    close()
  }
  return (
    <>
      <PickerField
        label="Item"
        placeholder="Add item"
        value={value?.name ?? ''}
        error={error}
        onPress={() => setOpen(true)}
      />
      <BottomSheet visible={isOpen} onClose={close} title="Item" action={{ label: 'Close' }} height="80%">
        <Search onChoose={choose} />
      </BottomSheet>
    </>
  )
}

function Search({ onChoose }: { onChoose: (kind: ItemSearchResult) => void }) {
  const [text, setText] = useState('')
  const [asked, setAsked] = useState<string | null>(null)
  const kinds = useSuggestions(asked, async (search) => (await itemSearchAutocomplete({ search })).data ?? [])

  const type = (typed: string) => {
    setText(typed)
    if (!typed || typed.length >= shortestSearch) setAsked(typed || null)
  }

  return (
    <>
      <Row>
        <SearchField placeholder="Add item" autoFocus value={text} onChange={type} />
      </Row>
      <SheetScroll contentStyle={{ paddingTop: 8 }}>
        {kinds.map((kind) => (
          <SuggestionRow key={kind.name} text={kind.name} onPress={() => onChoose(kind)} />
        ))}
        {!kinds.length && (
          <Text color="secondary" align="center" style={{ paddingVertical: 24 }}>
            No items found.
          </Text>
        )}
      </SheetScroll>
    </>
  )
}
