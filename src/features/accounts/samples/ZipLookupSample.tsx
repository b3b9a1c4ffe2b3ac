import { useForm } from '@/toolkit/forms/useForm'
import { Group } from '@/toolkit/samples/Group'
import { Text } from '@/toolkit/ui/text/Text'
import { townOf } from '../requests'
import { useZipLookup } from '../useZipLookup'
import { ZipcodeField } from '../ZipcodeField'

/** The form of a record that was saved with a place. */
export default function ZipLookupSample() {
  const form = useForm({ initial: { zipcode: '07040', town: 'Maplewood, NJ' }, rules: () => [], send: () => {} })
  const zip = useZipLookup({
    onPlace: (place) => form.set({ town: place ? townOf(place) : '' }),
    onUnknown: () => {
      form.set({ zipcode: '' })
      form.tell({ field: 'zipcode', message: 'Please enter valid zipcode' })
    },
  })
  const zipcode = form.field('zipcode')
  const change = (text: string) => {
    zipcode.onChange(text)
    zip.lookUp(text)
  }

  return (
    <Group title="useZipLookup, ZipcodeField">
      <ZipcodeField
        {...zipcode}
        onChange={change}
        onSubmit={() => zip.verify(zipcode.value)}
        town={form.values.town}
        busy={zip.isBusy}
      />
      {!form.values.town && <Text color="secondary">{`No place: ${zip.state}`}</Text>}
    </Group>
  )
}
