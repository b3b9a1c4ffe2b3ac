import { FlashList, type FlashListRef } from '@shopify/flash-list'
import {
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react'
import { StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { useChanged, type ChangingKind } from '@/core/store/useChanged'
import { isAdRow, isRecord, isSuggestionRow, wholeLines, type MixedRow } from '../rules/mixRows'
import { Placeholder } from '../screens/Placeholder'
import { mayRetry } from '../screens/loader'
import type { Loading } from '../screens/useLoader'
import { guardLastTap } from '../taps/TapGuard'
import { AppButton } from '../ui/buttons/AppButton'
import { Column } from '../ui/layout/Box'
import { IsVisible } from '../ui/layout/Kept'
import { OnPageScroll } from '../ui/layout/PicturePage'
import { SkeletonCards } from '../ui/states/SkeletonCards'
import { SkeletonRows } from '../ui/states/SkeletonRows'
import { Spinner } from '../ui/states/Spinner'
import { StateNote, type StateNoteProps } from '../ui/states/StateNote'
import { Text } from '../ui/text/Text'
import { OrderedCell } from './OrderedCell'
import { PullToReload } from './PullToReload'
import { Advertisement } from './sponsored/Advertisement'
import { SuggestedDataComponent } from './sponsored/SuggestedDataComponent'
import { usePlace, type Place } from './usePlace'

/** What `useList` returns. For rows that a slice keeps, join them with their `useRequest`: `{ ...request, rows }`. */
export interface ListContent<Row extends object> extends Loading {
  rows: readonly MixedRow<Row>[]
  /** Rows of a kind are known by their id, and show their changes. */
  kind?: ChangingKind<Row>
  paging?: { ended: boolean; isLoadingMore: boolean; loadMore: () => void }
}

/** `edge` is the distance to the screen's sides, and `gap` that between two rows or columns. */
const layouts = {
  rows: { columns: 1, edge: 0, gap: 0, top: 0, ground: 'surface' },
  cards: { columns: 1, edge: 10, gap: 10, top: 10, ground: 'page' },
  grid: { columns: 2, edge: 8, gap: 6, top: 0, ground: 'surface' },
} as const

export type ListRef = Pick<FlashListRef<unknown>, 'getAbsoluteLastScrollOffset' | 'scrollToOffset'> &
  Pick<Place, 'scrollToTop'>

export interface ListProps<Row extends object> {
  list: ListContent<Row>
  /** Draws one row. Cells are reused, so a row keeps state of its own only with `useRecyclingState`. */
  children: (row: Row) => ReactNode
  layout?: keyof typeof layouts
  empty: Pick<StateNoteProps, 'picture' | 'icon'> & { text: string }
  /** About so many rows fill the screen. They are drawn at once, and the others after them. */
  firstRows?: number
  /** Grey shapes of the rows, as wide as these. They stand on the layout's ground. */
  skeleton?: ReactNode
  /** Scrolls with the rows, and is shown in every state. */
  header?: ReactElement
  /** Below the last page. */
  endText?: string
  /** False for a list that keeps itself up to date: pulling it down does nothing. */
  hasPull?: boolean
  /** For rows with nothing to press: the list itself takes the focus, so that a keyboard can scroll it. */
  takesFocus?: boolean
  /** Space for a header that lies over the list. */
  topInset?: number
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
  ref?: Ref<ListRef>
}

const plainRows = <SkeletonRows />
const plainCards = <SkeletonCards />

/** Every list that the server fills: with its four states, reloading on a pull, paging, ads and suggestions. */
export function List<Row extends object>({
  list,
  children: draw,
  layout = 'rows',
  empty,
  firstRows = 10,
  skeleton = layout === 'cards' ? plainCards : plainRows,
  header,
  endText,
  hasPull = true,
  takesFocus,
  topInset = 0,
  onScroll,
  ref,
}: ListProps<Row>) {
  const { kind, paging } = list
  const { columns, edge, gap, top, ground } = layouts[layout]
  const rows = columns === 1 ? list.rows : wholeLines(list.rows)
  const hasRows = rows.length > 0
  const hasShapes = list.state === 'loading' && skeleton !== plainRows
  const drawDistance = useDrawDistance(hasRows)
  useGuardedRemoval(rows.length)
  const onPageScroll = use(OnPageScroll)
  const drawn = useRef<FlashListRef<MixedRow<Row>>>(null)
  const place = usePlace(drawn, rows)
  useImperativeHandle(ref, () => ({ ...(drawn.current as ListRef), scrollToTop: place.scrollToTop }))
  const loadMore = paging && !paging.ended && list.state === 'done' ? paging.loadMore : undefined

  // A list whose rows have all been removed has no end that could be reached.
  const isDrained = !hasRows && loadMore !== undefined && !paging?.isLoadingMore
  const refill = useEffectEvent(() => loadMore?.())
  useEffect(() => {
    if (isDrained) refill()
  }, [isDrained, list.rows])

  // The list and each cell share the space at the sides, so that all columns are equally wide.
  const side = edge - gap / 2
  const cell = { paddingHorizontal: gap / 2, paddingBottom: gap }
  const fullWidth = { marginHorizontal: -side }
  const cardAmongRows = { marginHorizontal: 10 - side, marginTop: layout === 'cards' ? 0 : 6, marginBottom: gap || 6 }

  const drawCell = ({ item }: { item: MixedRow<Row> }) => {
    if (isAdRow(item)) {
      return (
        <View style={[fullWidth, { marginBottom: gap }]}>
          <Advertisement advertiseArr={item.adData} />
        </View>
      )
    }
    if (isSuggestionRow(item)) {
      return (
        <View style={cardAmongRows}>
          <SuggestedDataComponent item={item} />
        </View>
      )
    }
    return <View style={cell}>{kind ? <ChangedRow kind={kind} row={item} draw={draw} /> : draw(item)}</View>
  }

  return (
    <Column fill ground={hasRows || hasShapes ? ground : 'surface'}>
      <FlashList
        ref={drawn}
        data={rows}
        renderItem={drawCell}
        CellRendererComponent={OrderedCell}
        keyExtractor={(row, index) => (kind && isRecord(row) ? kind.idOf(row) : `at ${index}`)}
        getItemType={typeOf}
        numColumns={columns}
        overrideItemLayout={(place, row) => {
          place.span = isRecord(row) ? 1 : columns
        }}
        ListHeaderComponent={header}
        ListHeaderComponentStyle={[fullWidth, { marginBottom: top }]}
        ListEmptyComponent={
          <View style={[fullWidth, styles.placeholder]}>
            <Placeholder request={list} skeleton={skeleton} picture={empty.picture} icon={empty.icon}>
              {loadMore ? skeleton : <StateNote kind="empty" {...empty} />}
            </Placeholder>
          </View>
        }
        ListFooterComponent={hasRows ? <Footer list={list} endText={endText} /> : null}
        contentContainerStyle={{ flexGrow: 1, paddingTop: topInset + (header ? 0 : top), paddingHorizontal: side }}
        refreshControl={
          hasPull ? <PullToReload busy={list.isReloading} onPull={list.reload} offset={topInset} /> : undefined
        }
        onEndReached={loadMore}
        // Loads the next page and draws the next rows before a fast scroll reaches them.
        onEndReachedThreshold={3}
        drawDistance={drawDistance}
        overrideProps={{ initialDrawBatchSize: firstRows }}
        maintainVisibleContentPosition={place.option}
        tabIndex={takesFocus ? 0 : undefined}
        keyboardShouldPersistTaps="handled"
        onScroll={(event) => {
          place.follow?.(event)
          onPageScroll?.(event)
          onScroll?.(event)
        }}
        scrollEventThrottle={16}
        // A tap on an iPhone's status bar leads up if just one list asks for it, hidden ones included.
        scrollsToTop={use(IsVisible)}
      />
    </Column>
  )
}

/** The press that takes a row away brings the next one under the finger, where a double tap would take that too. */
function useGuardedRemoval(count: number) {
  const before = useRef(count)
  useLayoutEffect(() => {
    if (count < before.current) guardLastTap()
    before.current = count
  }, [count])
}

/** How far beyond the screen rows are drawn. At first not at all, so that those on it needn't wait for the others. */
function useDrawDistance(hasRows: boolean) {
  const [distance, setDistance] = useState(0)
  useEffect(() => {
    if (!hasRows) return
    const timer = setTimeout(() => setDistance(600), 300)
    return () => clearTimeout(timer)
  }, [hasRows])
  return distance
}

const typeOf = (row: unknown) => (isAdRow(row) ? 'ad' : isSuggestionRow(row) ? 'suggestion' : 'record')

interface RowProps<Row extends object> {
  kind: ChangingKind<Row>
  row: Row
  draw: (row: Row) => ReactNode
}

function ChangedRow<Row extends object>({ kind, row, draw }: RowProps<Row>) {
  return draw(useChanged(kind, row))
}

function Footer<Row extends object>({ list, endText }: Pick<ListProps<Row>, 'list' | 'endText'>) {
  const { state, paging, isReloading, retry } = list
  return (
    <Column align="center" justify="center" padX={16} style={styles.footer}>
      {mayRetry(list) ? (
        <AppButton kind="text" label="Retry" onPress={retry} />
      ) : paging?.isLoadingMore || (state === 'loading' && !isReloading) ? (
        <LateSpinner />
      ) : (
        paging?.ended && endText !== undefined && <Text color="secondary">{endText}</Text>
      )}
    </Column>
  )
}

/** Only the server knows which page is the last. Below a short list, a spinner for the one after it would flicker. */
function LateSpinner() {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), 1000)
    return () => clearTimeout(timer)
  }, [])
  return isLate && <Spinner />
}

const styles = StyleSheet.create({
  placeholder: { flexGrow: 1 },
  footer: { minHeight: 64, marginBottom: 24 },
})
