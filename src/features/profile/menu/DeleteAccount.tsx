import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { leaveAccount } from '@/features/accounts/logOut'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Text } from '@/toolkit/ui/text/Text'
import { deleteAccount } from '../requests'

/** Asks before the account is deleted. Only once the server has done so is the user logged out. */
export function DeleteAccount({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const dispatch = useAppDispatch()
  const { closeThen, onClosed } = useCloseThen(onClose)

  const remove = async () => {
    const { ok } = await underLoader(deleteAccount())
    if (ok) dispatch(leaveAccount())
  }

  return (
    <Dialog title="Delete" visible={visible} onClose={onClose} onClosed={onClosed}>
      <Column gap={16}>
        <AppImage bare source={AppImages.deleteAccount} fit="contain" style={{ height: 120 }} />
        <Text align="center">Are you sure you want to delete your account permanently?</Text>
        <Row gap={12}>
          <AppButton fill kind="secondary" label="Cancel" onPress={onClose} />
          <AppButton fill kind="destructive" label="Delete" onPress={() => closeThen(() => void remove())} />
        </Row>
      </Column>
    </Dialog>
  )
}
