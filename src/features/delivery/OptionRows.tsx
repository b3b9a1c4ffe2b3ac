import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { plainChoices } from '@/toolkit/ui/choices/choice'
import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import { Stepper } from '@/toolkit/ui/choices/Stepper'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { entriesOf, isCounted, largestCount, toggled } from './rules/options'
import type { WorkingOption } from './types'

interface Props {
  /** Made by `freshOptions` or `restoredOptions`. */
  value: readonly WorkingOption[]
  onChange: (options: WorkingOption[]) => void
}

/** A newer server may know more. */
const knownTypes = new Set(['stairs', 'number', 'nooption', 'dropdown', 'radio'])

/** What a driver can be told about an address, a box for each. A ticked one asks for its value. */
export function OptionRows({ value: options, onChange }: Props) {
  const replace = (changed: WorkingOption) =>
    onChange(options.map((option) => (option.option_id === changed.option_id ? changed : option)))
  return (
    <Column>
      {options
        .filter(({ type }) => knownTypes.has(type))
        .map((option) => (
          <Column key={option.option_id}>
            <Checkbox label={option.option_name} value={option.isSelected} onChange={() => replace(toggled(option))} />
            {option.isSelected && option.type !== 'nooption' && (
              <Column style={{ paddingLeft: 32, paddingBottom: 8 }}>
                <ValueField option={option} onChange={(myvalue) => replace({ ...option, myvalue })} />
              </Column>
            )}
          </Column>
        ))}
    </Column>
  )
}

function ValueField({ option, onChange }: { option: WorkingOption; onChange: (value: string) => void }) {
  const label = option.option_title || option.option_name
  if (isCounted(option)) {
    return (
      <Row gap={12} justify="between">
        <Text color="secondary" style={{ flexShrink: 1 }}>
          {option.option_title}
        </Text>
        <Stepper
          label={label}
          value={Number(option.myvalue) || 1}
          most={largestCount(option)}
          onChange={(count) => onChange(String(count))}
        />
      </Row>
    )
  }
  const items = plainChoices(entriesOf(option))
  const choice = { label, items, value: option.myvalue ?? '', onChange }
  return option.type === 'radio' ? (
    <RadioGroup {...choice} />
  ) : (
    <SelectField {...choice} hideLabel placeholder="Select value" title="Select" />
  )
}
