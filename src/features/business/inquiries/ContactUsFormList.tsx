import { useState } from 'react'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useSearch } from '@/toolkit/lists/useSearch'
import { useRequest } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { SelectSheet } from '@/toolkit/ui/choices/SelectSheet'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import type { InquiryRecord, InquiryStatus } from '../types'
import { InquiryDialog } from './InquiryDialog'
import { InquiryRow } from './InquiryRow'
import { getAllInquiryList } from './requests'
import { statusListArr } from './statuses'

/** What others have asked the user about their things. */
export default function ContactUsFormList(_: ScreenProps<'ContactUsFormList'>) {
  const user = useLoginGate('above')
  const { keyword, round, box, begin, showAll, end } = useSearch()
  /** What is chosen, and what the list is filtered by. */
  const [chosen, setChosen] = useState<InquiryStatus | ''>('')
  const [filter, setFilter] = useState(chosen)
  const [reloads, setReloads] = useState(0)
  const [isFiltering, setFiltering] = useState(false)
  const [opened, setOpened] = useState<InquiryRecord | null>(null)
  const [isOpen, setOpen] = useState(false)

  const request = useRequest(() => getAllInquiryList({ keyword, filter }), user && String(round), {
    // With this, what is shown stays until the answer has come.
    version: reloads,
    reloadsOnReturn: true,
    followsPushes: true,
  })
  const find = (words: string, status: InquiryStatus | '') => {
    begin(words)
    setFilter(status)
  }
  const choose = (status: InquiryStatus) => {
    setChosen(status)
    find(box.value, status)
  }
  /** Words and choice stay for the next search. */
  const loadAll = () => {
    showAll()
    setFilter('')
    setReloads((count) => count + 1)
  }
  const startAgain = () => {
    end()
    setChosen('')
    loadAll()
  }
  const open = (inquiry: InquiryRecord) => {
    setOpened(inquiry)
    setOpen(true)
  }

  return (
    <Column fill ground="surface">
      <HeaderBar title="Contact us" />
      <Row gap={8} padX={edge} padY={8}>
        <SearchField
          placeholder="Search By Name"
          value={box.value}
          onChange={(text) => (text ? box.onChange(text) : find('', chosen))}
          onSubmit={(words) => find(words, chosen)}
        />
        <Chip icon="filter" label="Filters" chosen={filter !== ''} onPress={() => setFiltering(true)} />
      </Row>
      <List
        list={{ ...request, rows: request.data ?? [], reload: startAgain }}
        layout="cards"
        empty={{ icon: 'message', text: 'No data found' }}
        skeleton={<SkeletonCards pictureSize={60} />}
      >
        {(inquiry) => <InquiryRow inquiry={inquiry} onPress={() => open(inquiry)} />}
      </List>

      <SelectSheet
        title="Filters"
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        items={statusListArr}
        value={chosen}
        onChange={choose}
      />
      {opened && (
        <InquiryDialog
          key={opened.id}
          visible={isOpen}
          onClose={() => setOpen(false)}
          inquiry={opened}
          onSent={loadAll}
        />
      )}
    </Column>
  )
}
