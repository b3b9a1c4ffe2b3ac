import { Slider } from '@/toolkit/ui/choices/Slider'
import { AmountField } from '@/toolkit/ui/fields/AmountField'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { longestLine, missingIn } from '../rules/dealFormRules'
import { CountField } from './CountField'
import { amountsOf } from './dealFormData'
import type { OptionDraft } from './types'

interface Props {
  option: OptionDraft
  onChange: (option: OptionDraft) => void
  /** Marks the first field that is empty. */
  error?: FieldError
  /** The platform's share of the price in percent, or empty while that is unknown. */
  percentage: string
}

/** One voucher: its name, price, number and discount, and what everybody gets. */
export function OptionFields({ option, onChange, error, percentage }: Props) {
  const missing = missingIn(option)
  const field = (name: 'option_title' | 'regular_price' | 'maximum_sell') => ({
    value: option[name],
    error: name === missing ? error : undefined,
    onChange: (text: string) => onChange({ ...option, [name]: text }),
  })
  const discount = Math.trunc(Number(option.discount_percentage)) || 0
  const setDiscount = (percent: number) => onChange({ ...option, discount_percentage: String(percent) })
  const amounts = amountsOf(option, percentage)

  return (
    <Column gap={12}>
      <TextField label="Title" placeholder="Add title Name" maxLength={longestLine} {...field('option_title')} />
      <Row gap={12} align="start">
        <Column fill>
          <AmountField label="Regular Price ($)" placeholder="Regular Price" {...field('regular_price')} />
        </Column>
        <Column fill>
          <CountField label="Maximum voucher" placeholder="Maximum Voucher" {...field('maximum_sell')} />
        </Column>
      </Row>
      <Column gap={8}>
        <Row justify="between" gap={8}>
          <Text variant="title" style={{ flexShrink: 1 }}>
            Choose Your Discount
          </Text>
          <Text variant="title">{discount} %</Text>
        </Row>
        <Slider
          label="Choose Your Discount"
          value={discount}
          min={0}
          max={100}
          onChange={setDiscount}
          onRelease={setDiscount}
        />
      </Column>
      <Row gap={8} pad={12} ground="page" radius="field">
        <Amount label="Customer pays" amount={amounts.buyer_amount} />
        <Amount label="You Get" amount={amounts.seller_amount} />
        <Amount label="Vicinora Gets" amount={amounts.vicinora_amount} />
      </Row>
    </Column>
  )
}

const Amount = ({ label, amount }: { label: string; amount: string }) => (
  <Column fill align="center">
    <Text variant="note" color="secondary" align="center">
      {label}
    </Text>
    <Text variant="title" weight="bold">
      {amount ? `$ ${amount}` : '-'}
    </Text>
  </Column>
)
