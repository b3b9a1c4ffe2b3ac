import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { edge } from '@/toolkit/theme/tokens'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { offerKind } from './offerDetails'
import { setOfferFilter } from './offerListSlice'
import { offerFilter } from './types'

const pills = [
  { label: 'Buying', filter: offerFilter.buying },
  { label: 'Selling', filter: offerFilter.selling },
] as const

/** Chooses the list of `YourOffersTab`. The one that is shown loads again. */
export function OfferFilter() {
  const dispatch = useAppDispatch()
  const chosen = useAppSelector((state) => state.offerList.filter)
  const isAwaited = useAppSelector((state) => state.badgeCounts.sellingOffer > 0)

  return (
    <Row gap={8} padX={edge}>
      {pills.map(({ label, filter }) => (
        <Column key={filter} fill>
          <Chip
            label={label}
            chosen={filter === chosen}
            hasDot={filter === offerFilter.selling && isAwaited}
            onPress={() => dispatch(filter === chosen ? offerKind.created() : setOfferFilter(filter))}
          />
        </Column>
      ))}
    </Row>
  )
}
