import { variantFields } from '@/features/product/rules/variants'
import type { ProductVariant } from '@/features/product/types'
import { plainChoices } from '@/toolkit/ui/choices/choice'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  variants: readonly ProductVariant[]
  /** The values chosen so far, in the order of the fields. */
  value: readonly string[]
  onChange: (values: string[]) => void
  error?: FieldError
  /** What a field says until it has a value. */
  placeholder?: (title: string) => string
}

/** Chooses a combination, field by field. The second list follows from the first value, and is dropped with it. */
export function VariantChooser({ variants, value, onChange, error, placeholder = () => 'Type' }: Props) {
  const [first, second] = variants
  if (!first) return null
  if (!second) {
    return (
      <Row wrap gap={16}>
        {first.fields.map((field) => (
          <Text key={field.title} variant="title">{`${field.title} :- ${field.value}`}</Text>
        ))}
      </Row>
    )
  }

  const fields = variantFields(variants, value)
  return (
    <Row gap={12} align="start">
      {fields.map(({ title, values }, place) => (
        <Column key={place} fill>
          <SelectField
            label={title}
            title={`Select ${title}`}
            placeholder={placeholder(title)}
            items={plainChoices(values)}
            value={value[place]}
            onChange={(chosen) => onChange([...value.slice(0, place), chosen])}
            error={place === fields.length - 1 ? error : undefined}
          />
        </Column>
      ))}
      {/* Holds the second field's place, so that the first keeps its width. */}
      {fields.length < first.fields.length && <Column fill />}
    </Row>
  )
}
