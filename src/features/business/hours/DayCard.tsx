import { toast } from '@/core/signals/overlays'
import type { BusinessDay } from '@/features/people/businessHours'
import { fromTwelveHours, toTwelveHours } from '@/toolkit/rules/twelveHours'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { DateField } from '@/toolkit/ui/fields/DateField'
import { Field, type FieldError } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Heading } from '@/toolkit/ui/text/Heading'
import { isComplete } from '../rules/week'
import { addPeriod, removePeriod, setTimes, toggle24Hours, toggleOpen } from './editDay'

interface Props {
  day: BusinessDay
  onChange: (day: BusinessDay) => void
  error?: FieldError
}

export function DayCard({ day, onChange, error }: Props) {
  const name = day.day.charAt(0).toUpperCase() + day.day.slice(1)
  const add = () => (isComplete(day) ? onChange(addPeriod(day)) : toast('Please select both start and end times.'))
  return (
    <Card role="group" aria-label={name} padY={6}>
      <Row gap={16}>
        <Column fill>
          <Heading>{name}</Heading>
        </Column>
        <Switch label="Open" value={day.isOpen} onChange={() => onChange(toggleOpen(day))} />
      </Row>
      <Checkbox label="Open 24 hour" value={day.is24Hour} onChange={() => onChange(toggle24Hours(day))} />
      {day.time.length > 0 && (
        <Field error={error}>
          <Column gap={8} padY={6}>
            {day.time.map(({ openTime, closeTime }, index) => (
              <Row key={index} gap={8}>
                <Column fill>
                  <DateField
                    mode="time"
                    label="Open Time"
                    value={fromTwelveHours(openTime)}
                    onChange={(time) => onChange(setTimes(day, index, { openTime: toTwelveHours(time) }))}
                  />
                </Column>
                <Column fill>
                  <DateField
                    mode="time"
                    label="Close Time"
                    value={fromTwelveHours(closeTime)}
                    onChange={(time) => onChange(setTimes(day, index, { closeTime: toTwelveHours(time) }))}
                  />
                </Column>
                {index === 0 ? (
                  <IconButton icon="plus" size={20} label={`Add hours on ${name}`} onPress={add} />
                ) : (
                  <IconButton
                    icon="trash"
                    size={20}
                    color="error"
                    label={`Remove ${openTime || 'these'} hours on ${name}`}
                    onPress={() => onChange(removePeriod(day, index))}
                  />
                )}
              </Row>
            ))}
          </Column>
        </Field>
      )}
    </Card>
  )
}
