import type { FlashListRef, FlashListProps } from '@shopify/flash-list'
import { useInsertionEffect, type RefObject } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

export interface Place {
  /** Tells the list whether to keep it. */
  option?: FlashListProps<unknown>['maintainVisibleContentPosition']
  follow?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
  scrollToTop: () => void
}

export type DrawnList = Pick<
  FlashListRef<unknown>,
  | 'getAbsoluteLastScrollOffset'
  | 'getFirstItemOffset'
  | 'prepareForLayoutAnimationRender'
  | 'scrollToIndex'
  | 'scrollToOffset'
>

/**
 * Whoever reads further down keeps their place, whatever comes or grows above it. On phones the list always sees to that: an
 * iPhone jumps to the top when it is switched off and on again.
 */
export function usePlace(list: RefObject<DrawnList | null>, rows: readonly unknown[]): Place {
  // While all of the first row is in sight, it would hide what comes before that.
  useInsertionEffect(() => {
    const drawn = list.current
    if (drawn && drawn.getAbsoluteLastScrollOffset() <= drawn.getFirstItemOffset())
      drawn.prepareForLayoutAnimationRender()
  }, [list, rows])

  return {
    scrollToTop() {
      const drawn = list.current
      // A row that is first measured on the way moves the list, which would end this half-way. So those are drawn before.
      if (rows.length) void drawn?.scrollToIndex({ index: 0, viewOffset: -drawn.getFirstItemOffset(), animated: true })
      else drawn?.scrollToOffset({ offset: 0, animated: true })
    },
  }
}
