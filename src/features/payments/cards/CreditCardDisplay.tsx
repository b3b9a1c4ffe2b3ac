import { StyleSheet } from 'react-native'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { Card } from '../types'
import { BrandMark } from './BrandMark'
import { expiryOf, maskedNumberOf, spokenCard } from './cardTexts'

/** With the line above it. */
export const cardDisplayHeight = 117

interface Props {
  card: Card
  isSelected: boolean
  onPress: () => void
}

/** A saved card as a small dark card face, which a tap selects or unselects. */
export function CreditCardDisplay({ card, isSelected, onPress }: Props) {
  const color = isSelected ? 'good' : 'action'
  return (
    <Touch accessibilityRole="checkbox" aria-checked={isSelected} label={spokenCard(card)} onPress={onPress}>
      <Column gap={8}>
        <Row gap={6}>
          <Icon name={isSelected ? 'circle-check' : 'circle'} filled={isSelected} size={20} color={color} />
          <Text variant="heading" weight="semiBold" color={color}>
            {isSelected ? 'Selected' : 'Select'}
          </Text>
        </Row>
        <Column ground="text" padX={16} padY={12} justify="between" style={styles.face}>
          <Column align="center" padY={12} radius="full" style={styles.expiry}>
            <Text variant="label" color="white" maxFontSizeMultiplier={1}>
              Expires
            </Text>
            <Text variant="note" color="white" maxFontSizeMultiplier={1}>
              {expiryOf(card)}
            </Text>
          </Column>
          <Row justify="between">
            <Text variant="heading" color="white" lines={1}>
              Card
            </Text>
            <BrandMark card={card} color="white" />
          </Row>
          <Text color="white" lines={1}>
            {maskedNumberOf(card)}
          </Text>
        </Column>
      </Column>
    </Touch>
  )
}

const styles = StyleSheet.create({
  face: { height: 85, paddingTop: 8, borderRadius: 15, overflow: 'hidden' },
  expiry: {
    position: 'absolute',
    right: 30,
    bottom: -30,
    width: 80,
    height: 80,
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
})
