import { useState } from 'react'
import { useAppDispatch } from '@/core/hooks'
import { toast } from '@/core/overlays'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/components/Box'
import { FormBar } from '@/toolkit/components/FormBar'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { KeyboardPage } from '@/toolkit/components/KeyboardPage'
import { Text } from '@/toolkit/components/Text'
import { useSubmit } from '@/toolkit/useSubmit'
import { ZipcodeField } from '../components/ZipcodeField'
import { MyLocationButton } from '../location/MyLocationButton'
import { useZipFromPosition } from '../location/useZipFromPosition'
import { logInWith, register } from '../logIn'
import { isZipcode } from '../requests'
import { useSecret } from '../secrets'

/** Asks for the zip code that a login or sign-up still needs. */
export default function SetLocation({ navigation, route }: ScreenProps<'SetLocationScreen'>) {
  const dispatch = useAppDispatch()
  const login = useSecret('login')
  const signUp = useSecret('signUp', login ? undefined : 'signupScreen')
  const [zipcode, setZipcode] = useState('')
  const search = useZipFromPosition(setZipcode)

  const [confirm, isBusy] = useSubmit(async () => {
    if (!zipcode) return toast('Zipcode is empty.')
    if (!(await dispatch(isZipcode(zipcode)))) return
    if (login) await dispatch(logInWith({ ...login, zipcode }, navigation, route.params))
    else if (signUp) await dispatch(register({ ...signUp, zipcode }, navigation, route.params))
  })

  return (
    <Column fill>
      <HeaderBar title="Confirm Zipcode" />
      <KeyboardPage
        gap={16}
        padX={48}
        padY={24}
        footer={<FormBar staysWithKeyboard label="Confirm Zipcode" busy={isBusy} onPress={confirm} />}
      >
        <Text variant="heading" align="center">
          Shop the best items near you
        </Text>
        <MyLocationButton search={search} />
        <ZipcodeField value={zipcode} onChange={setZipcode} onSubmit={confirm} />
      </KeyboardPage>
    </Column>
  )
}
