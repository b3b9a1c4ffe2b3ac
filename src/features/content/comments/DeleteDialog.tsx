import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  visible: boolean
  onClose: () => void
  onDelete: () => void
}

export const DeleteDialog = ({ visible, onClose, onDelete }: Props) => (
  <Dialog title="Delete Confirmation" visible={visible} onClose={onClose}>
    <Column gap={16}>
      <Text>Are you sure you want to delete this comment?</Text>
      <Row gap={12}>
        <AppButton fill kind="secondary" label="Cancel" onPress={onClose} />
        <AppButton fill kind="destructive" label="Delete" onPress={onDelete} />
      </Row>
    </Column>
  </Dialog>
)
