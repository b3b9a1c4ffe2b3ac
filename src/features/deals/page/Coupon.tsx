import { StyleSheet } from 'react-native'
import { copyText } from '@/toolkit/outside/openLinks'
import { colors } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Text } from '@/toolkit/ui/text/Text'
import { expiryDay } from '../rules/dealTexts'
import { couponText } from '../rules/offerTexts'
import type { DealDetails } from '../types'

/** What a coupon takes off, and the code to say or type for it. */
export function Coupon({ deal: { offer, discount_code, exp_date } }: { deal: DealDetails }) {
  const expiry = expiryDay(exp_date)
  return (
    <Section title="Coupon Code">
      <Text variant="display" color="good">
        {couponText(offer)}
      </Text>
      {discount_code ? (
        <Column gap={8}>
          <Row gap={12} padX={12} radius="field" style={styles.code}>
            <Text variant="heading" lines={1} selectable style={styles.text}>
              {discount_code}
            </Text>
            <AppButton kind="text" icon="copy" label="Copy" onPress={() => void copyText(discount_code, copied)} />
          </Row>
          {expiry ? (
            <Text variant="note" weight="semiBold" color="error">
              Expires On: {expiry}
            </Text>
          ) : null}
        </Column>
      ) : null}
    </Section>
  )
}

const copied = 'Copy Discount Code.'

const styles = StyleSheet.create({
  code: { minHeight: 52, borderWidth: 1, borderStyle: 'dashed', borderColor: colors.border },
  text: { flex: 1, letterSpacing: 1 },
})
