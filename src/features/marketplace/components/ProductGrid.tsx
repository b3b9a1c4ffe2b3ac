import { FlashList, type FlashListRef } from '@shopify/flash-list'
import type { Ref } from 'react'
import { StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import type { Product } from '@/features/product/types'
import { Advertisement } from '@/toolkit/lists/sponsored/Advertisement'
import { SuggestedDataComponent } from '@/toolkit/lists/sponsored/SuggestedDataComponent'
import type { PagedList } from '@/toolkit/lists/usePagedList'
import { AppMessages } from '@/toolkit/rules/messages'
import { isAdRow, isSuggestionRow, type MixedRow } from '@/toolkit/rules/mixRows'
import { AppImages } from '@/toolkit/theme/images'
import { shadows } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { Text } from '@/toolkit/ui/text/Text'
import { ProductTile, useTileHeight } from './ProductTile'

interface Props {
  list: PagedList<Product>
  /** Shown when the list is empty. */
  emptyText: string
  /** Space for the header, which lies over the list. */
  headerHeight: number
  onRefresh: () => void
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
  ref?: Ref<FlashListRef<MixedRow<Product>>>
}

/** Products in two columns, with ads and suggestions across both. */
export function ProductGrid({ list, emptyText, headerHeight, onRefresh, onScroll, ref }: Props) {
  const isReloading = list.loading === 'first' && list.rows.length > 0
  return (
    <>
      <FlashList
        ref={ref}
        data={list.rows}
        numColumns={2}
        keyExtractor={keyOf}
        getItemType={typeOf}
        overrideItemLayout={(layout, row) => {
          layout.span = typeOf(row) === 'product' ? 1 : 2
        }}
        renderItem={({ item }) => <Cell row={item} />}
        ListEmptyComponent={<EmptyContent list={list} emptyText={emptyText} />}
        ListFooterComponent={list.rows.length ? <Footer list={list} /> : null}
        contentContainerStyle={{ flexGrow: 1, paddingTop: headerHeight, paddingBottom: 24, paddingHorizontal: 5 }}
        onEndReached={list.loadNext}
        // Loads the next page and draws the next tiles before a fast scroll reaches them.
        onEndReachedThreshold={3}
        drawDistance={600}
        overrideProps={firstTiles}
        onScroll={onScroll}
        scrollEventThrottle={16}
        refreshing={false}
        onRefresh={onRefresh}
        progressViewOffset={headerHeight}
      />
      {isReloading && (
        <Row justify="center" ground="surface" radius="full" style={[styles.reloading, { top: headerHeight + 12 }]}>
          <Spinner />
        </Row>
      )}
    </>
  )
}

/** Draws enough tiles to fill the screen at once. By default, the list starts with two. */
const firstTiles = { initialDrawBatchSize: 10 }

const typeOf = (row: MixedRow<Product>) => (isAdRow(row) ? 'ad' : isSuggestionRow(row) ? 'suggestion' : 'product')

/** Ads have no id, so their position identifies them. */
const keyOf = (row: MixedRow<Product>, index: number) =>
  isAdRow(row) || isSuggestionRow(row) ? `sponsored ${index}` : row.product_id

function Cell({ row }: { row: MixedRow<Product> }) {
  if (isAdRow(row)) {
    return (
      <View style={styles.fullWidth}>
        <Advertisement advertiseArr={row.adData} />
      </View>
    )
  }
  if (isSuggestionRow(row)) return <SuggestedDataComponent item={row} />
  return (
    <View style={styles.cell}>
      <ProductTile product={row} />
    </View>
  )
}

function EmptyContent({ list, emptyText }: Pick<Props, 'list' | 'emptyText'>) {
  if (list.loading) return <SkeletonTiles />
  if (list.problem) return <StateNote kind={list.problem} onRetry={list.reload} />
  if (list.ended) return <StateNote kind="empty" picture={AppImages.noProducts} text={emptyText} />
  return <SkeletonTiles />
}

function SkeletonTiles() {
  const height = useTileHeight()
  return (
    <View style={styles.skeleton}>
      {Array.from({ length: 8 }, (_, index) => (
        <View key={index} style={[styles.cell, styles.half]}>
          <Skeleton height={height} radius={8} />
        </View>
      ))}
    </View>
  )
}

function Footer({ list }: Pick<Props, 'list'>) {
  return (
    <Column align="center" justify="center" padX={16} style={styles.footer}>
      {list.loading === 'next' ? (
        <Spinner color="action" />
      ) : list.problem ? (
        <AppButton kind="text" label="Retry" onPress={list.ended ? list.reload : list.loadNext} />
      ) : (
        list.ended && <Text color="secondary">{AppMessages.allCaughtUpMessage}</Text>
      )}
    </Column>
  )
}

const styles = StyleSheet.create({
  // Tiles are 8 from the edge and 6 apart. The list itself adds 5 on each side.
  cell: { paddingHorizontal: 3, paddingBottom: 6 },
  half: { width: '50%' },
  skeleton: { flexDirection: 'row', flexWrap: 'wrap' },
  fullWidth: { marginHorizontal: -5, marginBottom: 6 },
  footer: { minHeight: 64 },
  reloading: { position: 'absolute', alignSelf: 'center', width: 40, height: 40, ...shadows.dialog },
})
