import { StyleSheet } from 'react-native'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LineWithText } from '@/toolkit/ui/layout/LineWithText'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { maskedNumberOf } from './cards/cardTexts'
import { cardDisplayHeight, CreditCardDisplay } from './cards/CreditCardDisplay'
import type { PaymentMeans } from './types'
import type { SavedCard } from './useSavedCard'

interface Props {
  /** From `useSavedCard`. */
  saved: SavedCard
  /** A tap on the saved card chooses it, and another tap chooses nothing. */
  value: PaymentMeans | undefined
  onChange: (means: PaymentMeans | undefined) => void
  /** Should show the `CardForm`. */
  onAddCard: () => void
}

/** The saved card, if there is one, a new card that was just typed, and "Add new card". */
export function CardChoices({ saved: { card, isExpected }, value, onChange, onAddCard }: Props) {
  const isSelected = value?.kind === 'saved'
  return (
    <Column gap={16}>
      {isExpected && <Skeleton height={cardDisplayHeight} radius={15} />}
      {card && (
        <CreditCardDisplay
          card={card}
          isSelected={isSelected}
          onPress={() => onChange(isSelected ? undefined : { kind: 'saved', card })}
        />
      )}
      {(card || isExpected) && <LineWithText text="OR" />}
      {value?.kind === 'new' && (
        <ListRow icon="credit-card" title={maskedNumberOf(value.card)} subtitle={value.holder} />
      )}
      <Touch label="Add new card" onPress={onAddCard}>
        <Row gap={8} justify="center" style={styles.add}>
          <Icon name="circle-plus" size={20} color="action" />
          <Text variant="heading" weight="semiBold" color="action">
            Add new card
          </Text>
        </Row>
      </Touch>
    </Column>
  )
}

const styles = StyleSheet.create({
  add: { height: 45, borderRadius: radii.field, borderWidth: 1, borderColor: colors.action },
})
