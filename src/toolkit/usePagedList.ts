import { useEffect, useEffectEvent, useRef, useState } from 'react'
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
  const [state, setState] = useState({
    query,
    list: noRows as PagedRows<Row>,
    loading: null as PagedList<Row>['loading'],
  })
  const newest = useRef(0)
  // Rows of an earlier query are gone with it.
  const { list, loading } = state.query === query ? state : { list: noRows, loading: null }

  const ask = async (page: number) => {
    const request = ++newest.current
    const outcome = await load(page)
    if (request !== newest.current) return
    setState((before) => ({
      query,
      list: receivePage(before.query === query ? before.list : noRows, { page, outcome, idOf, pageSize, mode }),
      loading: null,
    }))
  }

  const start = useEffectEvent(() => void ask(1))
  useEffect(() => {
    if (query !== null) start()
  }, [query])

  const begin = (page: number) => {
    setState({ query, list, loading: page === 1 ? 'first' : 'next' })
    void ask(page)
  }
  return {
    ...list,
    loading,
    loadNext: () => {
      if (!loading && !list.ended && list.pages) begin(list.pages + 1)
    },
    reload: () => begin(1),
  }
}
