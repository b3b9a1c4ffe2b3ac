import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { BelowClock } from '@/toolkit/lists/BelowClock'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import type { Search } from '@/toolkit/lists/useSearch'
import { SlidingHeader } from '@/toolkit/lists/SlidingHeader'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { AppImages } from '@/toolkit/theme/images'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { Column } from '@/toolkit/ui/layout/Box'
import { JobRow, JobRowSkeletons } from '../JobRow'
import { jobKind } from '../jobKind'
import { readJob } from '../readJob'
import { getJobs } from '../requests'
import { allJobs, filterDataArray } from '../rules/filters'
import { JobFilterSheet } from './JobFilterSheet'
import { useJobFilter } from './useJobFilter'

interface Props {
  /** Without one, these are the jobs nearby, which load again on each return. */
  search?: Search
  /** Drawn above the strip of filters. */
  header: ReactNode
  /** Drawn below it. */
  caption?: ReactNode
  emptyText: string
}

/** Jobs to look through: a strip and a sheet of filters, and the rows below a header that slides away. */
export function JobBrowser({ search, header, caption, emptyText }: Props) {
  const user = useLoginGate()
  const filter = useJobFilter(search?.takeWords)
  const [isSheetOpen, setSheetOpen] = useState(false)
  const slidingHeader = useSlidingHeader(caption ? 184 : 152)
  const query = useJobQuery(search?.keyword ?? '', filtersOf(filter.applied, !!search))
  const key = JSON.stringify([query, search?.round])
  const list = useList({
    key: user && key,
    kind: jobKind,
    loadPage: (page) => getJobs({ ...query, page }),
    read: readJob,
    pictureOf: ({ logo }) => logo,
    reloadsOnReturn: !search,
  })

  // Another filter or word starts at the top, where a header that has slid away would leave a gap.
  const showHeader = useEffectEvent(() => slidingHeader.show())
  useEffect(() => showHeader(), [key])

  return (
    <BelowClock>
      <SlidingHeader header={slidingHeader}>
        {header}
        <Column padY={10} gap={10}>
          <ChipRow>
            <Chip iconOnly icon="layout-grid" label="All filters" onPress={() => setSheetOpen(true)} />
            <Chip
              iconOnly
              icon="adjustments-horizontal"
              label="Filters"
              chosen={filter.applied !== null}
              onPress={() => setSheetOpen(true)}
            />
            {filterDataArray.map(({ label, value }) => (
              <Chip
                key={value}
                label={label}
                chosen={filter.selected.includes(value)}
                onPress={() => filter.chooseAndApply(value)}
              />
            ))}
          </ChipRow>
          {caption}
        </Column>
      </SlidingHeader>
      <List
        key={key}
        layout="cards"
        list={list}
        empty={{ picture: AppImages.noJobs, text: emptyText }}
        skeleton={<JobRowSkeletons />}
        endText="You are all caught Up!"
        topInset={slidingHeader.height}
        onScroll={slidingHeader.onScroll}
      >
        {(job) => <JobRow job={job} />}
      </List>
      <JobFilterSheet visible={isSheetOpen} onClose={() => setSheetOpen(false)} filter={filter} />
    </BelowClock>
  )
}

/** A search names its filters even where nothing was chosen. */
function filtersOf(applied: readonly string[] | null, isSearch: boolean) {
  if (!isSearch) return applied ? JSON.stringify(applied) : ''
  const codes = applied ?? [allJobs]
  return codes.length ? JSON.stringify(codes) : ''
}

function useJobQuery(keyword: string, filters: string) {
  const zipcode = useAppSelector(shoppingZip)
  const radius = useAppSelector((state) => state.locationList.milesRange)
  return { filters, keyword, zipcode, radius }
}
