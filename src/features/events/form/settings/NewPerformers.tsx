import { useState } from 'react'
import { isSame } from '@/core/isSame'
import { pressBack } from '@/toolkit/back/backClaims'
import { useBack } from '@/toolkit/back/useBack'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { guardLastTap } from '@/toolkit/taps/TapGuard'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Text } from '@/toolkit/ui/text/Text'
import { performerRules } from '../../rules/performerRules'
import type { NewPerformer } from '../types'

interface Props {
  onSubmit: (performers: NewPerformer[]) => void
  onBack: () => void
}

const blank: NewPerformer = { name: '', email: '' }

/** Names people who are to perform. Nothing of it is in the draft before "Submit". */
export function NewPerformers({ onSubmit, onBack }: Props) {
  const [rows, setRows] = useState([blank])
  useBack(onBack)
  useDiscardGuard(!isSame(rows, [blank]), { leave: onBack })

  // Each field is one cell of the table: "name 0", "email 0", "name 1".
  const cells = rows.flatMap(({ name, email }, place) => [
    [`name ${place}`, name],
    [`email ${place}`, email],
  ])
  const form = useForm({
    draft: Object.fromEntries(cells) as Record<string, string>,
    onChange: (changed) =>
      setRows(
        rows.map((row, place) => ({
          name: changed[`name ${place}`] ?? row.name,
          email: changed[`email ${place}`] ?? row.email,
        })),
      ),
    rules: () => performerRules(rows),
    send: () => onSubmit(rows),
  })
  const cell = (name: string) => {
    const { value = '', ...field } = form.field(name)
    return { value, ...field }
  }

  const addRow = () => {
    const broken = performerRules(rows).find(([holds]) => !holds)
    if (broken) form.tell({ message: broken[1], field: broken[2] })
    else setRows([...rows, blank])
  }
  const remove = (removed: number) => {
    // The next row moves up, and its bin with it.
    guardLastTap()
    form.set({})
    setRows(rows.filter((_, place) => place !== removed))
  }

  return (
    <>
      <Row justify="between">
        <AppButton kind="secondary" icon="chevron-left" label="Back" about="Performers" onPress={pressBack} />
        <AppButton kind="secondary" icon="circle-plus" label="Add" onPress={addRow} />
      </Row>
      {rows.map((_, place) => (
        <Card key={place} gap={12} role="group" aria-label={`Performer ${place + 1}`}>
          {place > 0 && (
            <Row justify="between">
              <Text variant="title">{`Performer ${place + 1}`}</Text>
              <IconButton icon="trash" label={`Remove Performer ${place + 1}`} onPress={() => remove(place)} />
            </Row>
          )}
          <TextField label="Name :" placeholder="Name" maxLength={100} {...cell(`name ${place}`)} />
          <EmailField
            autoComplete="off"
            label="Email :"
            placeholder="Email"
            maxLength={200}
            onSubmit={place === rows.length - 1 ? form.submit : undefined}
            {...cell(`email ${place}`)}
          />
        </Card>
      ))}
      <Column style={{ paddingTop: 6 }}>
        <AppButton label="Submit" onPress={form.submit} />
      </Column>
    </>
  )
}
