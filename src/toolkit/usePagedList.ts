import { useEffect, useRef, useState } from 'react'
import type { Outcome } from '@/core/answer'
import { noRows, receivePage, type PagedRows } from './pagedRows'

interface Options<Row> {
  /** Says what the list is of. Another text loads it anew; null waits. */
  query: string | null
  load: (page: number) => Promise<Outcome<Row[]>>
  idOf: (row: Row) => string
  pageSize: number
  /** "marketplace" for a grid of two columns. */
  mode?: 'list' | 'marketplace'
}

export interface PagedList<Row> extends PagedRows<Row> {
  loading: 'first' | 'next' | null
  loadNext: () => void
  /** Loads the first page again; the rows stay until it is there. */
  reload: () => void
}

/** A list that grows page by page while it is scrolled. The newest request wins. */
export function usePagedList<Row>({ query, load, idOf, pageSize, mode = 'list' }: Options<Row>): PagedList<Row> {
  const [list, setList] = useState<PagedRows<Row>>(noRows)
  const [loading, setLoading] = useState<PagedList<Row>['loading']>(null)
  const newest = useRef(0)

  const ask = async (page: number) => {
    const request = ++newest.current
    setLoading(page === 1 ? 'first' : 'next')
    const outcome = await load(page)
    if (request !== newest.current) return
    setList((before) => receivePage(before, { page, outcome, idOf, pageSize, mode }))
    setLoading(null)
  }

  const askFirst = useRef(ask)
  useEffect(() => {
    askFirst.current = ask
  })
  useEffect(() => {
    if (query === null) return
    setList(noRows)
    void askFirst.current(1)
    return () => void newest.current++
  }, [query])

  return {
    ...list,
    loading,
    loadNext: () => {
      if (!loading && !list.ended && list.pages) void ask(list.pages + 1)
    },
    reload: () => void ask(1),
  }
}
