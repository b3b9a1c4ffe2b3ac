import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/hooks'
import { MyPopUpClass } from '@/core/overlays'
import { logOut } from '@/features/accounts'
import { LaterPage } from '@/navigation/LaterPage'
import { Column } from '@/toolkit/components/Box'
import { Divider } from '@/toolkit/components/Divider'
import { ListRow } from '@/toolkit/components/ListRow'

export default function Profile() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()

  const askLogout = () =>
    MyPopUpClass.alert('Logout', 'Are your sure you want to logout ?', [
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
