import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { RecordKind } from '@/core/store/recordKind'
import { keyOf, moment } from '@/core/store/recordsSlice'
import type { AppDispatch } from '@/core/store/state'
import { preloadPictures } from '@/platform/Picture'
import { isRecord } from '../rules/mixRows'
import type { Ask } from '../screens/loader'
import { loadAhead, useLoader, type LoaderOptions } from '../screens/useLoader'
import type { ListContent } from './List'
import { withdrawToast } from '../ui/overlays/ToastHost'
import { loadPages, type PagedRows, type Paging } from './pagedRows'

type Options<Sent, Thing extends object, Row extends Thing> = Paging<Sent, Row> &
  Pick<LoaderOptions, 'reloadsOnReturn' | 'followsPushes'> & {
    /** Names what is listed, filter and search included. A new key starts from nothing. With null, nothing is loaded. */
    key: string | null
    kind: RecordKind<Thing>
    /**
     * For a list that a change can add to or take from, such as the saved deals: `(deal) => deal.saved`. Rows that no longer
     * belong leave at once, and the list loads again after any change of its kind but that of a count.
     */
    only?: (row: Row) => boolean
    /** What else is among the rows, as in a feed. The list also loads again after one of these was created or removed. */
    alsoHolds?: readonly { name: string }[]
    /** The address of a row's main picture. Those of the first rows load while the rows are still being drawn. */
    pictureOf?: (row: Row) => string | undefined
  }

/** About as many pictures as fill a screen. */
const firstPictures = 6

function askForRows<Sent, Thing extends object, Row extends Thing>(
  dispatch: AppDispatch,
  { kind, pictureOf, ...paging }: Options<Sent, Thing, Row>,
  isRemoved: (id: string) => boolean,
): Ask<PagedRows<Row>> {
  return async (reason, before) => {
    const askedAt = moment()
    const outcome = await loadPages({ ...paging, idOf: kind.idOf, isRemoved }, reason, before, (rows) => {
      if (pictureOf && !before) preloadPictures(rows.slice(0, firstPictures).flatMap((row) => pictureOf(row) || []))
      dispatch(kind.arrived(rows, askedAt))
    })
    // That there are no more rows is no error to tell.
    if (outcome.ok && outcome.message) withdrawToast(outcome.message, false)
    return outcome
  }
}

/** Asks for a list's first page before its screen is drawn. Give it the options that `useList` will get. */
export const preloadList =
  <Sent, Thing extends object, Row extends Thing>(options: Options<Sent, Thing, Row> & { key: string }) =>
  (dispatch: AppDispatch) =>
    dispatch(
      loadAhead(
        askForRows(dispatch, options, () => false),
        options.key,
      ),
    )

/** Loads the rows of a `List`, page by page or all at once, and keeps up with what is created, changed and removed. */
export function useList<Sent, Thing extends object, Row extends Thing>(
  options: Options<Sent, Thing, Row>,
): ListContent<Row> {
  const { key, kind, only, alsoHolds = [], loadPage, reloadsOnReturn, followsPushes } = options
  const dispatch = useAppDispatch()
  const removed = useAppSelector((state) => state.records.removed)
  const isRemoved = (id: string) => keyOf(kind.name, id) in removed
  // Other lists aren't drawn again for a change: each row follows its own record.
  const changes = useAppSelector((state) => only && state.records.changes)
  const version = useAppSelector(({ records: { createdAt, changedAt, removedAt } }) => {
    const others = alsoHolds.flatMap(({ name }) => [createdAt[name] ?? 0, removedAt[name] ?? 0])
    return Math.max((only ? changedAt : createdAt)[kind.name] ?? 0, ...others)
  })

  const { loading, data, isLoadingMore, loadMore } = useLoader(askForRows(dispatch, options, isRemoved), key, {
    version,
    reloadsOnReturn,
    followsPushes,
  })

  const belongs = (row: Row) => {
    const id = kind.idOf(row)
    return !isRemoved(id) && (!only || only(kind.withChanges(row, changes?.[keyOf(kind.name, id)])))
  }
  const rows = (data?.rows ?? []).filter((row) => !isRecord(row) || belongs(row))

  return {
    ...loading,
    kind,
    // Ads alone would hide that the list is empty.
    rows: rows.some(isRecord) ? rows : [],
    paging: data && loadPage ? { ended: data.ended, isLoadingMore, loadMore } : undefined,
  }
}
