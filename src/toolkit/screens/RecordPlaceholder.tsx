import type { ReactNode } from 'react'
import { noLongerAvailable } from '@/core/store/detailRecords'
import { SkeletonRows } from '../ui/states/SkeletonRows'
import { StateNote } from '../ui/states/StateNote'
import { Placeholder } from './Placeholder'
import type { Loading } from './useLoader'

const plainSkeleton = <SkeletonRows pictureSize={0} />

/** Stands in for a record that is on its way, could not be loaded, or is gone. */
export const RecordPlaceholder = ({
  request,
  skeleton = plainSkeleton,
}: {
  request: Loading
  skeleton?: ReactNode
}) => (
  <Placeholder request={request} skeleton={skeleton}>
    <StateNote kind="refused" text={noLongerAvailable} picture={request.picture} />
  </Placeholder>
)
