import { useState } from 'react'
import { useUser } from '@/core/store/hooks'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'
import { FactRow } from './FactRow'
import { addPerformers } from './requests'
import { useEventUpdate } from './useEventUpdate'

/** Where somebody who performs at an event, and wasn't invited by the app, says so with the host's code. */
export function PerformerEntry({ event: { event_id, mayEnterCode } }: { event: EventDetails }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      {mayEnterCode && (
        <Column>
          <Divider />
          <FactRow
            isLast
            icon="microphone"
            title="Performing at an event?"
            text="Join our performer directory to get noticed by your audience!"
            onPress={() => setOpen(true)}
          />
        </Column>
      )}
      <CodeDialog event_id={event_id} visible={isOpen} onClose={() => setOpen(false)} />
    </>
  )
}

const benefits = [
  '1. Your commercial profile visible under performers for all audience.',
  '2. Increase followers, keep them updated about your future events, deals, products and posts.',
  '3. Chat and receive orders after event ends too.',
]

function CodeDialog({ event_id, visible, onClose }: { event_id: string; visible: boolean; onClose: () => void }) {
  const user = useUser()
  const update = useEventUpdate(event_id)

  const form = useForm({
    initial: { code: '' },
    rules: ({ code }) => [[code !== '', 'Please enter valid code', 'code']],
    async send({ code }, set) {
      const { first_name: name = '', email = '' } = user ?? {}
      const outcome = await addPerformers({ event_id, code, type: '1', name, email })
      // Without an answer, nobody knows whether the code was right.
      if (outcome.failure) return outcome
      set({ code: '' })
      if (!outcome.ok) return { message: outcome.message || 'Performer code is incorrect', field: 'code' }
      await update(Promise.resolve(outcome))
      onClose()
    },
  })
  const close = () => {
    form.set({})
    onClose()
  }

  return (
    <Dialog title="Confirm your participation" visible={visible} onClose={close} dismissable={false}>
      <Column gap={12}>
        <Text>Seller, exhibitor and/or performer at this event? - Enter code and confirm your participation.</Text>
        <Column gap={4}>
          <Text variant="title">Benefits</Text>
          {benefits.map((benefit) => (
            <Text key={benefit} color="secondary">
              {benefit}
            </Text>
          ))}
        </Column>
        <TextField
          label="Enter performer code"
          placeholder="Enter performer code"
          maxLength={20}
          autoCapitalize="characters"
          autoCorrect={false}
          onSubmit={form.submit}
          {...form.field('code')}
        />
        <Row gap={8}>
          <AppButton fill label="Confirm" busy={form.isBusy} onPress={form.submit} />
          <AppButton fill kind="secondary" label="Cancel" disabled={form.isBusy} onPress={close} />
        </Row>
      </Column>
    </Dialog>
  )
}
