import { StyleSheet } from 'react-native'
import { twoDecimals } from '@/toolkit/rules/money'
import { Row } from '@/toolkit/ui/layout/Box'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'
import { percentOff } from './rules/offerTexts'

interface Props {
  /** The price before the discount. */
  regular: string
  price: string
  /** In percent; "0" if there is none. */
  discount: string
  /** Stands before the price: "From". */
  before?: string
  /** Whole dollars go without their cents. */
  short?: boolean
}

/** What an option of a deal costs, what it cost before, and how much one saves. */
export function OptionPrice({ regular, price, discount, before, short }: Props) {
  const saving = percentOff(discount)
  const amount = twoDecimals(price)
  return (
    <Row wrap gap={6}>
      {saving ? (
        <Text color="placeholder" style={styles.old}>
          {`$ ${regular}`}
        </Text>
      ) : null}
      {before ? (
        <Text variant="note" color="secondary">
          {before}
        </Text>
      ) : null}
      <Price amount={short ? Number(amount) : amount} />
      {saving ? (
        <Text variant="note" weight="semiBold" color="good">
          {`- ${saving}`}
        </Text>
      ) : null}
    </Row>
  )
}

const styles = StyleSheet.create({
  old: { fontVariant: ['tabular-nums'], textDecorationLine: 'line-through' },
})
