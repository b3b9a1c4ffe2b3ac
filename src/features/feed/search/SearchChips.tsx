import { useEffect, useRef } from 'react'
import { useWindowDimensions, View, type LayoutRectangle, type ScrollView } from 'react-native'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { searchKinds, type SearchKind } from './searchKinds'

interface Props {
  chosen: SearchKind
  onChoose: (kind: SearchKind) => void
}

/** What to search for. The chosen chip searches again. */
export function SearchChips({ chosen, onChoose }: Props) {
  const row = useRef<ScrollView>(null)
  const places = useRef<Partial<Record<SearchKind, LayoutRectangle>>>({})
  const { width } = useWindowDimensions()

  // The row moves only as far as it takes to show the chosen chip and the beginning of the next.
  useEffect(() => {
    const chip = places.current[chosen]
    if (chip) row.current?.scrollTo({ x: Math.max(0, chip.x + chip.width + 48 - width), animated: true })
  }, [chosen, width])

  return (
    <ChipRow ref={row}>
      {searchKinds.map(({ kind, label }) => (
        <View key={kind} onLayout={({ nativeEvent }) => void (places.current[kind] = nativeEvent.layout)}>
          <Chip label={label} chosen={kind === chosen} onPress={() => onChoose(kind)} />
        </View>
      ))}
    </ChipRow>
  )
}
