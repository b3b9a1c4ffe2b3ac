import { Column } from '@/toolkit/components/Box'
import { Card } from '@/toolkit/components/Card'
import { OverlaySpinner } from '@/toolkit/components/OverlaySpinner'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StateNote } from '@/toolkit/components/StateNote'
import { Text } from '@/toolkit/components/Text'
import { AppImages } from '@/toolkit/images'
import { Group, Wide } from './Group'

const nothing = () => {}

export const States = () => (
  <>
    <Group title="StateNote">
      <StateNote kind="empty" picture={AppImages.noJobs} text="No Jobs To Display" />
      <StateNote kind="failed" onRetry={nothing} />
      <StateNote kind="offline" />
    </Group>
    <Group title="SkeletonRows, OverlaySpinner">
      <Wide>
        <SkeletonRows rows={2} />
      </Wide>
      <Column>
        <OverlaySpinner busy>
          <Card>
            <Text>Covered while it loads.</Text>
          </Card>
        </OverlaySpinner>
      </Column>
    </Group>
  </>
)
