import { Keyboard } from 'react-native'
import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import { AmountField } from '@/toolkit/ui/fields/AmountField'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { codeType, discountType } from '../rules/codes'
import { longestLine } from '../rules/dealFormRules'
import type { OfferDraft } from './types'

const ways = [
  { label: 'Auto generate code', value: codeType.generated },
  { label: 'Type your code', value: codeType.typed },
]

const units = [
  { label: 'Percentage %', value: discountType.percent },
  { label: 'Flat Rate discount', value: discountType.dollars },
]

/** "VD-" and six digits. */
const newCode = () => `VD-${Math.floor(100_000 + Math.random() * 900_000)}`

type Coupon = Pick<OfferDraft, 'code_type' | 'discount_code' | 'discount_type' | 'discount_value'>

interface Props {
  coupon: Coupon
  onChange: (changes: Partial<Coupon>) => void
  codeError?: FieldError
  valueError?: FieldError
}

/** A code that customers name for their discount. Each tap on a choice begins its field anew. */
export function CouponOffer({ coupon, onChange, codeError, valueError }: Props) {
  const isGenerated = coupon.code_type === codeType.generated
  const chooseWay = (code_type: string) => {
    Keyboard.dismiss()
    onChange({ code_type, discount_code: code_type === codeType.generated ? newCode() : '' })
  }
  const chooseUnit = (discount_type: string) => {
    Keyboard.dismiss()
    onChange({ discount_type, discount_value: '' })
  }
  const isInDollars = coupon.discount_type === discountType.dollars

  return (
    <Column gap={24}>
      <Column gap={8}>
        <RadioGroup label="Discount Code" items={ways} value={coupon.code_type} onChange={chooseWay} />
        <TextField
          label="Discount Code"
          placeholder="Enter Discount Code"
          readOnly={isGenerated}
          autoCapitalize="characters"
          autoCorrect={false}
          maxLength={longestLine}
          value={coupon.discount_code}
          error={codeError}
          onChange={(discount_code) => onChange({ discount_code })}
        />
      </Column>
      <Column gap={8}>
        <Text variant="title">Promotion value</Text>
        <RadioGroup label="Promotion value" items={units} value={coupon.discount_type} onChange={chooseUnit} />
        <AmountField
          label={isInDollars ? 'Discount value $' : 'Discount value'}
          placeholder="Enter Discount value"
          value={coupon.discount_value}
          error={valueError}
          onChange={(discount_value) => onChange({ discount_value })}
        />
      </Column>
    </Column>
  )
}
