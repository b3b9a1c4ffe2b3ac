import { useReducer, useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { formSlice } from '@/core/store/formSlice'
import { useForm } from '../forms/useForm'
import type { FieldRule } from '../rules/firstFailing'
import { AppButton } from '../ui/buttons/AppButton'
import { PickerField } from '../ui/fields/PickerField'
import { TextField } from '../ui/fields/TextField'
import { Column } from '../ui/layout/Box'
import { BottomSheet } from '../ui/overlays/BottomSheet'
import { Group } from './Group'

const empty = { title: '', website: '', phone: '' }
const { reducer, change } = formSlice('sampleJob', empty)

const waysRule = ({ website, phone }: typeof empty): FieldRule<'website'> => [
  website !== '' || phone !== '',
  'Please say how people will apply.',
  'website',
]

/** Two forms on one draft: a page and its sheet. A feature keeps the draft in the store. */
export function SampleDraft() {
  const [draft, dispatch] = useReducer(reducer, empty)
  const [isOpen, setOpen] = useState(false)
  const onChange = (changes: Partial<typeof empty>) => dispatch(change(changes))

  const form = useForm({
    draft,
    onChange,
    rules: (job) => [[job.title !== '', 'Please enter job title.', 'title'], waysRule(job)],
    send: ({ title, website, phone }, set) => {
      toast(`Posted: ${title}, ${website || phone}`)
      set(empty)
    },
  })
  const ways = useForm({
    draft,
    onChange,
    rules: (job) => [waysRule(job)],
    send: () => setOpen(false),
    toastOptions: { position: 'top' },
  })

  return (
    <Group title="useForm with a draft">
      <TextField label="Job title" {...form.field('title')} />
      <PickerField
        label="How people will apply"
        value={draft.website || draft.phone}
        error={form.field('website').error}
        onPress={() => setOpen(true)}
      />
      <AppButton label="Post job" onPress={form.submit} />
      <BottomSheet title="How people will apply" visible={isOpen} onClose={() => setOpen(false)}>
        <Column gap={12} padX={16}>
          <TextField label="Job website" {...ways.field('website')} />
          <TextField label="Job phone" {...ways.field('phone')} />
          <AppButton label="Save ways" onPress={ways.submit} />
        </Column>
      </BottomSheet>
    </Group>
  )
}
