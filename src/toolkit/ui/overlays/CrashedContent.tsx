import { AppButton } from '../buttons/AppButton'
import { Column } from '../layout/Box'
import { StateNote } from '../states/StateNote'

/** Takes the place of an overlay's content after a crash. */
export const CrashedContent = ({ onRetry, onClose }: { onRetry: () => void; onClose: () => void }) => (
  <Column fill ground="surface" padX={48} padY={48}>
    <StateNote kind="crashed" onRetry={onRetry} />
    <AppButton label="Close" onPress={onClose} />
  </Column>
)
