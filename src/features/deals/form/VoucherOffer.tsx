import { nanoid } from '@reduxjs/toolkit'
import type { FormField } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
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
  const firstWithGap = options.findIndex(missingIn)
  const add = () => onChange([...options, { ...newOption, id: nanoid() }])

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
        </Column>
      ))}
      <Row gap={12}>
        <AppButton kind="secondary" icon="circle-plus" label="Add" onPress={add} />
        {options.length > 1 && (
          <AppButton
            kind="destructive"
            icon="circle-minus"
            label="Remove"
            about={`Voucher ${options.length}`}
            onPress={() => onChange(options.slice(0, -1))}
          />
        )}
      </Row>
      <CountField label="Limit purchase per person" placeholder="Enter Limit purchase per person" {...limit} />
    </Column>
  )
}
