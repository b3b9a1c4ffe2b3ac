import { useState } from 'react'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { Text } from '@/toolkit/ui/text/Text'
import { useEventDraft } from '../eventFormSlice'
import { getPerformers } from '../requests'
import type { NewPerformer, PerformerRow } from '../types'
import { NewPerformers } from './NewPerformers'
import { performerList, withAdded, withToggled } from './performerList'

/** Who performs: people from the host's earlier events, and new ones. */
export function PerformersTab() {
  const { draft, onChange } = useEventDraft()
  const [isAdding, setAdding] = useState(false)
  const event_id = draft.eventData?.event_id ?? ''
  const known = useRequest(() => getPerformers({ event_id }), event_id)

  const add = (added: NewPerformer[]) => {
    onChange({ participant: withAdded(draft.participant, added) })
    setAdding(false)
  }

  if (isAdding) return <NewPerformers onSubmit={add} onBack={() => setAdding(false)} />
  if (known.state === 'loading') return <Spinner size="large" />
  return (
    <>
      <Row justify="end">
        <AppButton icon="circle-plus" label="Add" onPress={() => setAdding(true)} />
      </Row>
      <Performers known={known.data ?? []} />
    </>
  )
}

function Performers({ known }: { known: readonly PerformerRow[] }) {
  const { draft, onChange } = useEventDraft()
  const rows = performerList(draft.participant, known, draft.participantBefore)
  if (!rows.length) {
    return (
      <Card>
        <StateNote kind="empty" icon="microphone" text="No Data found" />
      </Card>
    )
  }
  return (
    <Card padY={0}>
      <Line
        label="All performers"
        texts={['Name', 'Email']}
        isHeading
        value={rows.every(({ isMarked }) => isMarked)}
        onChange={() => onChange({ participant: withToggled(rows, rows) })}
      />
      {rows.map((row, place) => (
        <Line
          key={`${row.who.email} ${place}`}
          label={row.who.name}
          texts={[row.who.name, row.who.email]}
          value={row.isMarked}
          onChange={() => onChange({ participant: withToggled(rows, [row]) })}
        />
      ))}
    </Card>
  )
}

interface LineProps {
  label: string
  texts: [name: string, email: string]
  isHeading?: boolean
  value: boolean
  onChange: () => void
}

const Line = ({ texts, isHeading, ...box }: LineProps) => (
  <>
    {!isHeading && <Divider />}
    <Checkbox {...box}>
      {texts.map((text, place) => (
        <Text key={place} variant={isHeading || !place ? 'title' : 'body'} lines={1} style={{ flex: place + 1 }}>
          {text}
        </Text>
      ))}
    </Checkbox>
  </>
)
