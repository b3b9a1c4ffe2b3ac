import type { FormField } from '@/toolkit/forms/useForm'
import { colors } from '@/toolkit/theme/tokens'
import { Toggle } from '@/toolkit/ui/choices/Toggle'
import { Field } from '@/toolkit/ui/fields/Field'
import { Column } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { ParcelRecord } from '../types'
import { parcelSize } from './parcelTexts'

/** One of the carrier's parcel sizes, by its `parcel_id`. */
export const PackageSelector = ({
  parcels,
  value,
  onChange,
  error,
}: FormField<string> & { parcels: ParcelRecord[] }) => (
  <Field error={error}>
    {(control) => (
      <Column gap={8} role="radiogroup" aria-label="Parcel size">
        {parcels.map((parcel, index) => {
          const isChosen = parcel.parcel_id === value
          const line = error ? 'error' : isChosen ? 'action' : 'border'
          return (
            <Column
              key={parcel.parcel_id}
              padX={12}
              padY={4}
              radius="field"
              ground={isChosen ? 'chosen' : 'surface'}
              style={{ borderWidth: 1, borderColor: colors[line] }}
            >
              <Toggle
                {...(index === 0 && control)}
                role="radio"
                label={`${parcel.parcel_name}, ${parcelSize(parcel)}`}
                value={isChosen}
                onChange={() => onChange(parcel.parcel_id)}
              >
                <Icon name={isChosen ? 'circle-dot' : 'circle'} filled={isChosen} size={22} color={line} />
                <Column fill>
                  <Text weight="bold">{parcel.parcel_name}</Text>
                  <Text variant="note" color="secondary">
                    {parcelSize(parcel)}
                  </Text>
                </Column>
                <Icon name="package" />
              </Toggle>
            </Column>
          )
        })}
      </Column>
    )}
  </Field>
)
