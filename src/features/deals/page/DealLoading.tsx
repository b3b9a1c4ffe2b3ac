import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { usePictureHeight } from '@/toolkit/ui/media/PictureSheet'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { pictureHeight } from './DealFrame'

/** Grey shapes of a deal's page. */
export const DealLoading = () => (
  <Column role="progressbar" aria-label="Loading">
    <Skeleton height={usePictureHeight(pictureHeight)} radius={0} />
    <Column gap={16} padX={edge} padY={24}>
      <Skeleton width="70%" height={20} />
      <Skeleton width="30%" height={12} />
      <Skeleton height={48} />
      <Skeleton height={48} />
    </Column>
  </Column>
)
