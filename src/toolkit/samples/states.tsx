import { AppImages } from '../theme/images'
import { Column } from '../ui/layout/Box'
import { Card } from '../ui/layout/Card'
import { OverlaySpinner } from '../ui/overlays/OverlaySpinner'
import { SkeletonRows } from '../ui/states/SkeletonRows'
import { StateNote } from '../ui/states/StateNote'
import { Text } from '../ui/text/Text'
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
