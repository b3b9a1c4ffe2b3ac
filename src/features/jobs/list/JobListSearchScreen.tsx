import type { ScreenProps } from '@/navigation/routes'
import { useSearch } from '@/toolkit/lists/useSearch'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { JobBrowser } from './JobBrowser'

/** The jobs that match a text. Searching again replaces them. */
export default function JobListSearchScreen({ route: { params } }: ScreenProps<'JobListSearchScreen'>) {
  const search = useSearch(params?.searchData, params)
  return (
    <JobBrowser
      search={search}
      emptyText="No Search Job found."
      header={
        <>
          <HeaderBar title="Job Search" />
          <Row padX={16} style={{ paddingTop: 10 }}>
            <SearchField placeholder="Search .." {...search.box} />
          </Row>
        </>
      }
    />
  )
}
