import { MyPopUpClass } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { logOut } from '@/features/accounts/logOut'
import { LaterPage } from '@/navigation/LaterPage'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { ListRow } from '@/toolkit/ui/layout/ListRow'

export default function Profile({ navigation }: ScreenProps<'profile'>) {
  const dispatch = useAppDispatch()

  const askLogout = () =>
    MyPopUpClass.alert('Logout', 'Are you sure you want to logout ?', [
      { text: 'Yes', onClick: () => dispatch(logOut()) },
      { text: 'No' },
    ])

  return (
    <LaterPage title="Profile">
      <Column padX={16}>
        <ListRow icon="lock" title="Reset Password" onPress={() => navigation.navigate('changePassword')} />
        <Divider />
        <ListRow icon="logout" title="Logout" onPress={askLogout} />
        <Divider />
      </Column>
    </LaterPage>
  )
}
