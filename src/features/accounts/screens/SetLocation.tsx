import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { AccountScreen } from '../components/AccountScreen'
import { MyLocationButton } from '../location/MyLocationButton'
import { useZipFromPosition } from '../location/useZipFromPosition'
import { logInWith, register } from '../login/logIn'
import { useSecret } from '../login/secrets'
import { unknownZipcode, verifyZipcode } from '../requests'
import { ZipcodeField } from '../ZipcodeField'

/** Asks for the zip code that a login or sign-up still needs. */
export default function SetLocation(_: ScreenProps<'SetLocationScreen'>) {
  const dispatch = useAppDispatch()
  const login = useSecret('login')
  const signUp = useSecret('signUp', login ? undefined : 'signupScreen')

  const form = useForm({
    initial: { zipcode: '' },
    rules: ({ zipcode }) => [[zipcode !== '', 'Zipcode is empty.', 'zipcode']],
    send: async ({ zipcode }) => {
      const check = await verifyZipcode({ zipcode })
      if (!check.ok) return problemOf(check, 'zipcode', unknownZipcode)
      if (login) return dispatch(logInWith({ ...login, zipcode }))
      if (signUp) return dispatch(register({ ...signUp, zipcode }))
    },
  })
  const search = useZipFromPosition(form.values.zipcode, (zipcode) => form.set({ zipcode }))

  return (
    <AccountScreen title="Confirm Zipcode" intro="Shop the best items near you">
      <MyLocationButton search={search} />
      <ZipcodeField {...form.field('zipcode')} onSubmit={form.submit} />
      <AppButton label="Confirm Zipcode" busy={form.isBusy} onPress={form.submit} />
    </AccountScreen>
  )
}
