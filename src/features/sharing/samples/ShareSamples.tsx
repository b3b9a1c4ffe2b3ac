import { useState } from 'react'
import { openItem } from '@/features/content/openItem'
import { useSampleListings } from '@/features/content/useSampleListings'
import { Group } from '@/toolkit/samples/Group'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Text } from '@/toolkit/ui/text/Text'
import type { ItemToShare } from '../types'
import { useShareStep } from '../useShareStep'

const variants: [label: string, start: Partial<ItemToShare>][] = [
  ['Share it', {}],
  ['Share it as a new one', { isNew: true }],
]

export default function ShareSamples() {
  const listings = useSampleListings()
  const [chosen, setChosen] = useState('')
  const id = listings.find(({ value }) => value === chosen)?.value
  const [ending, setEnding] = useState('')
  const share = useShareStep({
    onShared: () => setEnding('It was shared.'),
    onNothingChosen: () => setEnding('Nothing was chosen.'),
    onSkip: () => setEnding('Sharing was skipped.'),
    onBack: () => setEnding('The sheet was left by Back.'),
  })

  return (
    <Group title="useShareStep, PostShareModal, openItem">
      <SelectField label="Listing to share" items={listings} value={chosen} onChange={setChosen} />
      {variants.map(([label, start]) => (
        <AppButton
          key={label}
          kind="secondary"
          label={label}
          disabled={!id}
          onPress={() => {
            setEnding('')
            if (id) share.open({ kind: 'product', id, ...start })
          }}
        />
      ))}
      <AppButton kind="text" label="Open its page" disabled={!id} onPress={() => id && openItem('product', id)} />
      {ending ? <Text>{ending}</Text> : null}
      {share.sheet}
    </Group>
  )
}
