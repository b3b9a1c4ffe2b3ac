import { useState } from 'react'
import { useAppDispatch } from '@/core/hooks'
import { toast } from '@/core/overlays'
import type { ScreenProps } from '@/navigation/routes'
import { AppButton } from '@/toolkit/components/AppButton'
import { Column } from '@/toolkit/components/Box'
import { FormBar } from '@/toolkit/components/FormBar'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { KeyboardPage } from '@/toolkit/components/KeyboardPage'
import { Text } from '@/toolkit/components/Text'
import { TextField } from '@/toolkit/components/TextField'
import { ValidateInputNumber } from '@/toolkit/validators'
import { useZipFromPosition } from '../location/useZipFromPosition'
import { logInWith, register } from '../logIn'
import { sendForm, verifyZipcode } from '../requests'
import { useSecret } from '../secrets'
import { useSubmit } from '../useSubmit'

/** Completes a login or a sign-up that only lacks a zip code. */
export default function SetLocation({ navigation, route }: ScreenProps<'SetLocationScreen'>) {
  const dispatch = useAppDispatch()
  const login = useSecret('login')
  const signUp = useSecret('signUp', login ? undefined : 'signupScreen')
  const [zipcode, setZipcode] = useState('')

  const { findZipcode, isFinding, popUp } = useZipFromPosition(setZipcode)

  const [confirm, isBusy] = useSubmit(async () => {
    if (!zipcode) return toast('Zipcode is empty.')
    const { ok, message } = await dispatch(sendForm(verifyZipcode({ zipcode })))
    if (!ok) return message && toast('Enter valid zipcode.')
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
        footer={<FormBar staysWithKeyboard title="Confirm Zipcode" busy={isBusy} onPress={confirm} />}
      >
        <Text variant="heading" align="center">
          Shop the best items near you
        </Text>
        <AppButton
          kind="secondary"
          icon="current-location"
          title="Get My Location"
          busy={isFinding}
          onPress={findZipcode}
        />
        <TextField
          label="Zipcode"
          keyboardType="number-pad"
          autoComplete="postal-code"
          filter={ValidateInputNumber}
          value={zipcode}
          onChangeText={setZipcode}
          onSubmit={confirm}
        />
      </KeyboardPage>
      {popUp}
    </Column>
  )
}
