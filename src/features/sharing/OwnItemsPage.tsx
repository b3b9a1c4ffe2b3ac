import type { ReactNode } from 'react'
import type { Outcome } from '@/core/api/answer'
import type { RecordKind } from '@/core/store/recordKind'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useBoost, type Boosting } from '@/features/boost/useBoost'
import { useCreate } from '@/features/header/useCreate'
import type { ListContent } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { useShareStep } from './useShareStep'

/** What the cards of one's own items need. */
interface OwnerTools {
  boosting: Boosting
  /** Opens the share step of an item. */
  share: (id: string) => void
}

interface Props<Sent, Thing extends object, Row extends Thing> {
  kind: 'post' | 'event' | 'deal' | 'job'
  /** Where a new one is written. */
  form: 'FeedAdd' | 'CreateEventPage' | 'CreateDeals' | 'FindJob'
  records: RecordKind<Thing>
  load: () => Promise<Outcome<Sent[]>>
  read: (row: Sent) => Row | null
  title: string
  /** Tells screen readers what the plus is for. */
  addLabel: string
  afterSharing: Parameters<typeof useShareStep>[0]
  /** Draws the list. */
  children: (list: ListContent<Row>, tools: OwnerTools) => ReactNode
}

/** The page of all that the user has posted of a kind, in every state of its review, to boost, share and add to. */
export function OwnItemsPage<Sent, Thing extends object, Row extends Thing>(props: Props<Sent, Thing, Row>) {
  const { kind, form, records, load, read, title, addLabel, afterSharing, children } = props
  const user = useLoginGate()
  const create = useCreate()
  const boosting = useBoost(kind)
  const { open, sheet } = useShareStep(afterSharing)

  const list = useList({
    key: user && `own ${kind}s`,
    kind: records,
    load,
    read,
    // For the reviewer's word and the views.
    reloadsOnReturn: true,
    followsPushes: true,
  })
  const reload = () => {
    list.reload()
    boosting.reload()
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title={title}
        right={<IconButton icon="plus" size={24} label={addLabel} onPress={() => create(form)} />}
      />
      {children({ ...list, reload }, { boosting, share: (id) => open({ kind, id }) })}
      {boosting.dialogs}
      {sheet}
    </Column>
  )
}
