import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Text } from '@/toolkit/ui/text/Text'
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
