import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { Column } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import type { HelperOption } from './rules/helpers'

interface Props {
  /** See `helperChoices`. */
  choices: readonly HelperOption[]
  value: HelperOption | null
  onChange: (choice: HelperOption | null) => void
  error?: FieldError
}

const question = 'How many helpers would you need\u00a0?'

export const HelperChoice = ({ choices, value, onChange, error }: Props) => (
  <Column gap={4}>
    <Heading>{question}</Heading>
    <RadioGroup<string>
      stacked
      label={question}
      items={choices.map(({ id, option }) => ({ label: option, value: id }))}
      value={value?.id ?? ''}
      onChange={(chosen) => onChange(choices.find(({ id }) => id === chosen) ?? null)}
      error={error}
    />
  </Column>
)
