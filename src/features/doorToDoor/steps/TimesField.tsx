import dayjs from 'dayjs'
import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { PickUpPickers } from '@/features/delivery/PickUpPickers'
import { mostTimes, timesTooClose, tooManyTimes, withTime } from '@/features/delivery/rules/pickUpWindow'
import type { PickUpTime } from '@/features/delivery/types'
import type { FormField } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Field } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

const nothingPicked: PickUpTime = { date: '', time: '' }

/** The times from which the seller chooses one. */
export function TimesField({ value: times, onChange, error }: FormField<PickUpTime[]>) {
  const [picked, setPicked] = useState(nothingPicked)

  const add = () => {
    const isFull = times.length >= mostTimes
    if (!isFull && !picked.time) return toast(picked.date ? 'Select Valid Time' : 'Select Valid Date')
    setPicked(nothingPicked)
    if (isFull) return toast(tooManyTimes)
    const longer = withTime(times, picked)
    if (longer) onChange(longer)
    else toast(timesTooClose)
  }

  return (
    <Column gap={12}>
      <Field error={error}>
        <PickUpPickers skipsLateDay asksForDate value={picked} onChange={setPicked} />
      </Field>
      <AppButton label="Add" kind="secondary" icon="plus" onPress={add} />
      <Column>
        {times.map((one) => (
          <TimeRow key={one.time} time={one.time} onDelete={() => onChange(times.filter((other) => other !== one))} />
        ))}
      </Column>
    </Column>
  )
}

function TimeRow({ time, onDelete }: { time: string; onDelete: () => void }) {
  const [day, clock] = [dayjs(time).format('DD-MMM-YYYY'), dayjs(time).format('hh-mm A')]
  return (
    <>
      <Row gap={12} padY={4}>
        <Icon name="clock" size={20} />
        <Text variant="title">{day}</Text>
        <Text style={{ flex: 1 }}>{clock}</Text>
        <AppButton kind="text" label="Delete" about={`${day} ${clock}`} onPress={onDelete} />
      </Row>
      <Divider />
    </>
  )
}
