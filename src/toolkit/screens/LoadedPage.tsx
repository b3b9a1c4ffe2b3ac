import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { noLongerAvailable } from '@/core/store/detailRecords'
import { PullToReload } from '../lists/PullToReload'
import { SkeletonRows } from '../ui/states/SkeletonRows'
import { StateNote } from '../ui/states/StateNote'
import { Placeholder } from './Placeholder'
import type { Request } from './useRequest'

interface Props<Data> {
  /** From `useDetail` or `useRequest`. */
  request: Request<Data>
  skeleton?: ReactNode
  children: (data: Data) => ReactNode
}

const plainSkeleton = <SkeletonRows pictureSize={0} />

/** The scrolling body of a page that shows one answer. Has its loading, failed and offline states, and reloads on a pull. */
export function LoadedPage<Data>({ request, skeleton = plainSkeleton, children }: Props<Data>) {
  return (
    <ScrollView
      contentContainerStyle={{ flexGrow: 1 }}
      keyboardShouldPersistTaps="handled"
      refreshControl={<PullToReload busy={request.isReloading} onPull={request.reload} />}
    >
      {request.data === null ? (
        <Placeholder request={request} skeleton={skeleton}>
          <StateNote kind="empty" text={noLongerAvailable} />
        </Placeholder>
      ) : (
        children(request.data)
      )}
    </ScrollView>
  )
}
