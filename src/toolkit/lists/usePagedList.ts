import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Outcome } from '@/core/api/answer'
import type { MixMode } from '../rules/mixRows'
import { noRows, receivePage, type PagedRows } from './pagedRows'

interface Options<Sent, Row> {
  /** Identifies the content of the list. A new value loads the first page. With null, nothing is loaded. */
  query: string | null
  load: (page: number) => Promise<Outcome<Sent[]>>
  read: (row: Sent) => Row | null
  idOf: (row: Row) => string
  pageSize: number
  mode?: MixMode
}

export interface PagedList<Row> extends PagedRows<Row> {
  loading: 'first' | 'next' | null
  loadNext: () => void
  /** Loads the first page again. The current rows are shown until it arrives. */
  reload: () => void
}

interface State<Row> {
  query: string | null
  list: PagedRows<Row>
  loading: PagedList<Row>['loading']
}

/** A list that loads further pages while it is scrolled. Only the answer to the latest request is used. */
export function usePagedList<Sent, Row>({
  query,
  load,
  read,
  idOf,
  pageSize,
  mode = 'list',
}: Options<Sent, Row>): PagedList<Row> {
  const [state, setState] = useState<State<Row>>({ query, list: noRows, loading: null })
  const latestRequest = useRef(0)
  // Rows of an earlier query aren't shown.
  const { list, loading } = state.query === query ? state : { list: noRows, loading: null }

  const request = async (page: number) => {
    const id = ++latestRequest.current
    const outcome = await load(page)
    if (id !== latestRequest.current) return
    setState((before) => ({
      query,
      list: receivePage(before.query === query ? before.list : noRows, { page, outcome, read, idOf, pageSize, mode }),
      loading: null,
    }))
  }

  const loadFirst = useEffectEvent(() => void request(1))
  useEffect(() => {
    if (query !== null) loadFirst()
  }, [query])

  const loadPage = (page: number) => {
    setState({ query, list, loading: page === 1 ? 'first' : 'next' })
    void request(page)
  }
  return {
    ...list,
    loading,
    loadNext: () => {
      if (!loading && !list.ended && list.pages) loadPage(list.pages + 1)
    },
    reload: () => loadPage(1),
  }
}
