import { useEffect, useRef } from 'react'
import type { ScrollView } from 'react-native'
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
  // Each search that is begun in the box starts with the first chip.
  useEffect(() => {
    if (chosen === searchKinds[0]?.kind) row.current?.scrollTo({ x: 0, animated: true })
  }, [chosen])
  return (
    <ChipRow ref={row}>
      {searchKinds.map(({ kind, label }) => (
        <Chip key={kind} label={label} chosen={kind === chosen} onPress={() => onChoose(kind)} />
      ))}
    </ChipRow>
  )
}
