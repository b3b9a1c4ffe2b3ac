import { use, type ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { PullToReload } from '../lists/PullToReload'
import { OnPageScroll } from '../ui/layout/PicturePage'
import { RecordPlaceholder } from './RecordPlaceholder'
import type { Request } from './useRequest'

interface Props<Data> {
  /** From `useDetail` or `useRequest`. */
  request: Request<Data>
  skeleton?: ReactNode
  /** Left out by a screen that draws the loaded record in a frame of its own, such as a form. */
  children?: (data: Data) => ReactNode
}

/** The scrolling body of a page that shows one answer. Has its loading, failed and offline states, and reloads on a pull. */
export function LoadedPage<Data>({ request, skeleton, children }: Props<Data>) {
  // The grey of a page lies behind cards. What says that nothing came stands on white, as in a list.
  const hasCards = request.data !== null || request.state === 'loading'
  return (
    <ScrollView
      style={!hasCards && { backgroundColor: colors.surface }}
      contentContainerStyle={{ flexGrow: 1 }}
      keyboardShouldPersistTaps="handled"
      onScroll={use(OnPageScroll)}
      refreshControl={<PullToReload busy={request.isReloading} onPull={request.reload} />}
    >
      {request.data === null ? <RecordPlaceholder request={request} skeleton={skeleton} /> : children?.(request.data)}
    </ScrollView>
  )
}
