import { toast } from '@/core/signals/overlays'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Field, type FieldError } from '@/toolkit/ui/fields/Field'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { longestVariantText } from '../rules/itemRules'
import { mostValues } from '../rules/stockLimits'
import { newValueRules, repeatsValue } from './sheetRules'
import type { Dimension } from './variantSheet'

const mainTexts = { title: 'Title', hint: 'Ex. Color, etc.', add: 'ADD', value: 'Value', example: 'Ex. Blue' }
const subTexts = { title: 'Sub Title', hint: 'Ex. Size, etc.', add: 'ADD SUB', value: 'Sub value', example: 'Ex. XL' }

interface Props {
  /** 0 for the main dimension, 1 for the second. */
  place: number
  value: Dimension
  onChange: (dimension: Dimension) => void
  titleError?: FieldError
  valuesError?: FieldError
}

/** The title of a dimension, and its values. */
export function DimensionColumn({ place, value: dimension, onChange, titleError, valuesError }: Props) {
  const { title, values } = dimension
  const texts = place === 0 ? mainTexts : subTexts
  const setValues = (changed: string[]) => onChange({ title, values: changed })

  const add = () => {
    const refusal = firstFailing(newValueRules(dimension, place))
    if (refusal) toast(refusal)
    else setValues(['', ...values])
  }

  return (
    <Column fill gap={12}>
      <TextField
        label={texts.title}
        help={texts.hint}
        maxLength={longestVariantText}
        error={titleError}
        value={title}
        onChange={(typed) => onChange({ title: typed, values })}
      />
      {values.length < mostValues && (
        <Field error={values.length ? undefined : valuesError}>
          <AppButton kind="secondary" label={texts.add} onPress={add} />
        </Field>
      )}
      {values.map((value, index) => {
        // Counted from the bottom, so that a new value gets a new field, which takes the focus.
        const number = values.length - index
        const label = `${texts.value} ${number}`
        return (
          <TextField
            key={number}
            label={label}
            hideLabel
            placeholder={texts.example}
            maxLength={longestVariantText}
            autoFocus={index === 0 && value === ''}
            marked={repeatsValue(dimension)}
            error={index === 0 ? valuesError : undefined}
            value={value}
            onChange={(typed) => setValues(values.map((other, at) => (at === index ? typed : other)))}
            right={
              <IconButton
                icon="x"
                color="placeholder"
                label={`Remove ${label.toLowerCase()}`}
                onPress={() => setValues(values.filter((_, at) => at !== index))}
              />
            }
          />
        )
      })}
    </Column>
  )
}
