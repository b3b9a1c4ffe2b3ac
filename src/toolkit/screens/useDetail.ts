import { noLongerAvailable, type DetailRecords } from '@/core/store/detailRecords'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { keyOf } from '@/core/store/recordsSlice'
import type { AppState, AppThunk } from '@/core/store/state'
import { loadAhead, type LoaderOptions } from './useLoader'
import { useRequest, type Request } from './useRequest'

export interface Detail<Thing, Whole> extends Request<Whole> {
  /** For a title or a picture while the record loads: the opener's head start, and then the record itself. */
  preview: Thing | null
  /** Changes with each load of the record: the `version` of a request that has to follow it. */
  loadedAt: number
}

const gone = { data: null, state: 'failed', refusal: noLongerAvailable } as const

/** A page loads again when the lists of its kind do: the media of a new record arrive after it, for one. */
const versionOf = (state: AppState, kind: { name: string }) => state.records.createdAt[kind.name]

/** The name of a page's request. Its other requests are often named after the record too, and must not meet this one. */
const requestOf = (kind: { name: string }, id: string) => `page of ${keyOf(kind.name, id)}`

/** Asks for a record before its page is drawn. The page's `useDetail` takes the request over. */
export const preloadDetail =
  <Thing extends object, Whole extends Thing>(details: DetailRecords<Thing, Whole>, id: string): AppThunk =>
  (dispatch, getState) => {
    const { ask, kind } = details
    return dispatch(loadAhead(() => dispatch(ask(id)), requestOf(kind, id), versionOf(getState(), kind)))
  }

/** Loads the record of a page by its id, and follows its changes. A record from an earlier visit is shown meanwhile. */
export function useDetail<Thing extends object, Whole extends Thing>(
  details: DetailRecords<Thing, Whole>,
  id: string,
  options?: Pick<LoaderOptions, 'reloadsOnReturn' | 'followsPushes'>,
): Detail<Thing, Whole> {
  const dispatch = useAppDispatch()
  const key = keyOf(details.kind.name, id)
  const record = useAppSelector((state) => details.find(state, id))
  const preview = useAppSelector((state) => details.findPreview(state, id))
  const loadedAt = useAppSelector((state) => state.records.held[key]?.askedAt ?? 0)
  const changes = useAppSelector((state) => state.records.changes[key])
  const isRemoved = useAppSelector((state) => key in state.records.removed)
  const version = useAppSelector((state) => versionOf(state, details.kind))
  const request = useRequest(() => dispatch(details.ask(id)), requestOf(details.kind, id), {
    ...options,
    version,
    isFresh: () => record !== undefined && details.wasJustLoaded(id),
  })

  return {
    ...request,
    picture: details.kind.picture,
    data: record ? details.kind.withChanges(record, changes) : null,
    preview: preview ? details.kind.withChanges(preview, changes) : null,
    loadedAt,
    ...(isRemoved && gone),
  }
}
