import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { searchKinds, type SearchKind } from './searchKinds'

interface Props {
  chosen: SearchKind
  onChoose: (kind: SearchKind) => void
}

/** What to search for. The chosen chip searches again. */
export const SearchChips = ({ chosen, onChoose }: Props) => (
  <ChipRow>
    {searchKinds.map(({ kind, label }) => (
      <Chip key={kind} label={label} chosen={kind === chosen} onPress={() => onChoose(kind)} />
    ))}
  </ChipRow>
)
