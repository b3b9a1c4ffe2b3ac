import { toast } from '@/core/signals/overlays'
import { useForm } from '../forms/useForm'
import type { FieldRule } from '../rules/firstFailing'
import { AppButton } from '../ui/buttons/AppButton'
import { Checkbox } from '../ui/choices/Checkbox'
import { RadioGroup } from '../ui/choices/RadioGroup'
import { StarRating } from '../ui/choices/StarRating'
import { CodeField } from '../ui/fields/CodeField'
import { DateField } from '../ui/fields/DateField'
import { Field } from '../ui/fields/Field'
import { MediaField } from '../ui/fields/MediaField'
import { SelectField } from '../ui/fields/SelectField'
import { TextField } from '../ui/fields/TextField'
import type { MediaItem } from '../upload/types'
import { Group } from './Group'

const empty = {
  title: '',
  kind: '',
  date: '',
  entry: '',
  stars: 0,
  code: '',
  isAgree: false,
  photos: [] as MediaItem[],
}

/** A feature keeps such a table in its `rules.ts`, where the server finds it too. */
const rules = (event: typeof empty): FieldRule<keyof typeof empty>[] => [
  [event.title !== '', 'Please enter a name.', 'title'],
  [event.kind !== '', 'Please select a kind.', 'kind'],
  [event.date !== '', 'Please select a day.', 'date'],
  [event.entry !== '', 'Please select the entry.', 'entry'],
  [event.stars > 0, 'Please rate the place.', 'stars'],
  [event.code.length === 4, 'Please enter the code.', 'code'],
  [event.isAgree, 'Please agree to the house rules.', 'isAgree'],
  [event.photos.length > 0, 'Please add a photo.', 'photos'],
]

const choices = (...labels: string[]) => labels.map((label) => ({ label, value: label }))

/** Every kind of field in one form. Any code but 1234 is refused, as a server would. */
export function SampleForm() {
  const form = useForm({
    initial: empty,
    rules,
    send: async ({ code }) => {
      await new Promise((answer) => setTimeout(answer, 1000))
      if (code !== '1234') return { field: 'code', message: 'The code is 1234.' }
      toast('Saved.', { type: 'success' })
    },
  })
  const stars = form.field('stars')

  return (
    <Group title="useForm, Field, CodeField">
      <TextField label="Event name" {...form.field('title')} />
      <SelectField label="Kind" items={choices('Market', 'Concert')} {...form.field('kind')} />
      <DateField mode="date" label="Day" {...form.field('date')} />
      <RadioGroup label="Entry" items={choices('Free', 'Tickets')} {...form.field('entry')} />
      <Field error={stars.error}>
        <StarRating value={stars.value} onChange={stars.onChange} />
      </Field>
      <CodeField length={4} {...form.field('code')} />
      <Checkbox label="I agree to the house rules" {...form.field('isAgree')} />
      <MediaField max={2} {...form.field('photos')} />
      <AppButton label="Save event" busy={form.isBusy} onPress={form.submit} />
    </Group>
  )
}
