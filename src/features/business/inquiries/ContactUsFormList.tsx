import { useState } from 'react'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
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

interface Query {
  keyword: string
  filter: InquiryStatus | ''
}

const all: Query = { keyword: '', filter: '' }

/** What others have asked the user about their things. */
export default function ContactUsFormList(_: ScreenProps<'ContactUsFormList'>) {
  const user = useLoginGate('above')
  /** What is typed and chosen, and what the list was last asked for. */
  const [query, setQuery] = useState(all)
  const [asked, setAsked] = useState({ query: all, searches: 0, reloads: 0 })
  const [isFiltering, setFiltering] = useState(false)
  const [opened, setOpened] = useState<InquiryRecord | null>(null)
  const [isOpen, setOpen] = useState(false)

  const request = useRequest(() => getAllInquiryList(asked.query), user && String(asked.searches), {
    version: asked.reloads,
    reloadsOnReturn: true,
    followsPushes: true,
  })
  /** Starts from nothing: what is shown need not match. */
  const search = (query: Query) => setAsked((last) => ({ ...last, query, searches: last.searches + 1 }))
  /** Keeps what is shown until the answer has come. */
  const loadAll = () => setAsked((last) => ({ ...last, query: all, reloads: last.reloads + 1 }))

  const choose = (filter: InquiryStatus) => {
    setQuery({ ...query, filter })
    search({ ...query, filter })
  }
  const showAll = () => {
    setQuery(all)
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
          value={query.keyword}
          onChange={(keyword) => setQuery({ ...query, keyword })}
          onSubmit={() => search(query)}
        />
        <Chip icon="filter" label="Filters" chosen={asked.query.filter !== ''} onPress={() => setFiltering(true)} />
      </Row>
      <List
        list={{ ...request, rows: request.data ?? [], reload: showAll }}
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
        value={query.filter}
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
