import type { ReactNode } from 'react'
import { noLongerAvailable } from '@/core/store/detailRecords'
import type { PictureSource } from '../ui/media/AppImage'
import { SkeletonRows } from '../ui/states/SkeletonRows'
import { StateNote } from '../ui/states/StateNote'
import { Placeholder } from './Placeholder'
import type { Loading } from './useLoader'

const plainSkeleton = <SkeletonRows pictureSize={0} />

/** Stands in for a record that is on its way, could not be loaded, or is gone. */
export const RecordPlaceholder = ({
  request,
  skeleton = plainSkeleton,
  picture = request.picture,
}: {
  request: Loading
  skeleton?: ReactNode
  picture?: PictureSource
}) => (
  <Placeholder request={request} skeleton={skeleton} picture={picture}>
    <StateNote kind="refused" text={noLongerAvailable} picture={picture} />
  </Placeholder>
)
