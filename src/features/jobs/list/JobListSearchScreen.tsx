import { useState } from 'react'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { searchWords } from '@/features/header/rules/searchWords'
import type { ScreenProps } from '@/navigation/routes'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { JobBrowser } from './JobBrowser'

/** The jobs that match a text. Searching again replaces them. */
export default function JobListSearchScreen({ route: { params } }: ScreenProps<'JobListSearchScreen'>) {
  const user = useLoginGate()
  const searchData = params?.searchData ?? ''
  const [search, setSearch] = useState({ params, keyword: searchWords(searchData), round: 0 })
  const [typed, setTyped] = useState(searchData)

  const searchFor = (text: string) => setSearch({ params, keyword: searchWords(text), round: search.round + 1 })
  // A search from the list returns to this screen.
  if (search.params !== params) {
    searchFor(searchData)
    setTyped(searchData)
  }
  return (
    <JobBrowser
      keyword={user && search.keyword}
      round={search.round}
      alwaysSendsFilters
      emptyText="No Search Job found."
      header={
        <>
          <HeaderBar title="Job Search" />
          <Row padX={16} style={{ paddingTop: 10 }}>
            <SearchField placeholder="Search .." value={typed} onChange={setTyped} onSubmit={() => searchFor(typed)} />
          </Row>
        </>
      }
    />
  )
}
