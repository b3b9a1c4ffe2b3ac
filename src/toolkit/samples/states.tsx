import { AppImages } from '../theme/images'
import { SkeletonCards } from '../ui/states/SkeletonCards'
import { SkeletonRows } from '../ui/states/SkeletonRows'
import { StateNote } from '../ui/states/StateNote'
import { Group, Wide } from './Group'

const nothing = () => {}

export const States = () => (
  <>
    <Group title="StateNote">
      <StateNote kind="empty" picture={AppImages.noJobs} text="No Jobs To Display" />
      <StateNote kind="failed" onRetry={nothing} />
      <StateNote kind="offline" />
      <StateNote kind="refused" picture={AppImages.noOffers} text="This offer could not be found." />
    </Group>
    <Group title="SkeletonRows">
      <Wide>
        <SkeletonRows rows={2} />
      </Wide>
    </Group>
    <Group title="SkeletonCards">
      <Wide>
        <SkeletonCards rows={2} />
      </Wide>
    </Group>
  </>
)
