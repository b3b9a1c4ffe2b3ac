import { useState } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { setMessageFilter } from '@/features/chat/chatSlice'
import type { ChatFilter } from '@/features/chat/types'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'

/** `onChoose` is called for the filter that is already chosen too. */
export function MessagesFilter({ onChoose }: { onChoose: () => void }) {
  const dispatch = useAppDispatch()
  const chosen = useAppSelector((state) => state.chat.messageFilter)
  const [showsMore, setShowsMore] = useState(false)

  const choose = (filter: ChatFilter) => {
    onChoose()
    dispatch(setMessageFilter(filter))
  }

  return (
    <>
      <ChipRow>
        <Chip label="All" chosen={chosen === 'all'} onPress={() => choose('all')} />
        <Chip label="Buying" chosen={chosen === 'buying'} onPress={() => choose('buying')} />
        <Chip label="Selling" chosen={chosen === 'selling'} onPress={() => choose('selling')} />
        <Chip label="More" icon="filter" onPress={() => setShowsMore(true)} />
      </ChipRow>
      <ActionSheet
        title="More"
        visible={showsMore}
        onClose={() => setShowsMore(false)}
        actions={[
          { label: 'Blocked', icon: 'ban', onPress: () => choose('blocked') },
          { label: 'Archived', icon: 'archive', onPress: () => choose('archived') },
        ]}
      />
    </>
  )
}
