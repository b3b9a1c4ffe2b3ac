import type { FormField } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { missingIn } from '../rules/dealFormRules'
import { CountField } from './CountField'
import { newOption } from './dealFormSlice'
import { OptionFields } from './OptionFields'
import type { OptionDraft } from './types'

interface Props {
  options: FormField<OptionDraft[]>
  limit: FormField<string>
  /** The platform's share of the price in percent, or empty while that is unknown. */
  percentage: string
}

/** The vouchers of a deal. The last one can be taken away again, but never the first. */
export function VoucherOffer({ options: { value: options, onChange, error }, limit, percentage }: Props) {
  const last = options.length - 1
  const firstWithGap = options.findIndex(missingIn)
  const add = () => onChange([...options, newOption])

  return (
    <Column gap={16}>
      {options.map((option, place) => (
        <Column key={place} role="group" aria-label={`Voucher ${place + 1}`} gap={16}>
          {place > 0 && <Divider />}
          <OptionFields
            option={option}
            percentage={percentage}
            error={place === firstWithGap ? error : undefined}
            onChange={(changed) => onChange(options.map((other, at) => (at === place ? changed : other)))}
          />
          {place === last && place > 0 && (
            <Row gap={24} justify="end">
              <IconButton
                icon="circle-minus"
                size={24}
                color="error"
                label={`Remove voucher ${place + 1}`}
                onPress={() => onChange(options.slice(0, -1))}
              />
            </Row>
          )}
        </Column>
      ))}
      <Row>
        <AppButton kind="secondary" icon="circle-plus" label="Add" onPress={add} />
      </Row>
      <CountField label="Limit purchase per person" placeholder="Enter Limit purchase per person" {...limit} />
    </Column>
  )
}
