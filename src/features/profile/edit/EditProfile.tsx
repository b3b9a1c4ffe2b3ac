import { isSame } from '@/core/isSame'
import { refreshUser } from '@/core/session/refreshUser'
import { hasPage } from '@/core/session/rules'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { longestName } from '@/features/accounts/rules'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { asTyped, checkEmojiForDescribeText, ValidateInputTextAndSpace } from '@/toolkit/rules/validators'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Text } from '@/toolkit/ui/text/Text'
import { EmailChange } from './EmailChange'
import { ProfilePicture } from './ProfilePicture'
import { profileRules } from './profileRules'
import { saveProfile, type ProfileDraft } from './saveProfile'

export default function EditProfile({ navigation }: ScreenProps<'editProfileScreen'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  // A new address may have been taken although the code's screen was left without its answer.
  const request = useRequest(() => dispatch(refreshUser()), user ? 'profile' : null, { reloadsOnReturn: true })
  return (
    <Column fill ground="surface">
      <HeaderBar title="Edit Profile" />
      {user && request.data ? (
        <ProfileForm user={user} onSaved={() => navigation.goBack()} />
      ) : (
        <LoadedPage request={request} />
      )}
    </Column>
  )
}

function ProfileForm({ user, onSaved }: { user: UserRecord; onSaved: () => void }) {
  const dispatch = useAppDispatch()
  const { about_store = '', email, first_name, profile } = user
  const saved: ProfileDraft = { name: first_name, about: about_store, picture: null }

  const form = useForm({
    // It holds only what is typed, and keeps that through a login.
    initial: {} as Partial<ProfileDraft>,
    rules: (typed) => profileRules({ ...saved, ...typed }, user),
    send: async (typed, set) => {
      // Nobody writes on, since the form closes once a new picture has arrived.
      const outcome = await underLoader(dispatch(saveProfile(typed)))
      if (!outcome.ok) return outcome
      set({ picture: null })
      return { next: onSaved }
    },
  })
  const shown = { ...saved, ...form.values }
  useDiscardGuard(!isSame(shown, saved))

  return (
    <KeyboardPage gap={16}>
      <ProfilePicture
        name={first_name}
        source={shown.picture?.uri ?? profile}
        onPick={(picked) => form.set({ picture: picked })}
      />
      <TextField
        label="Name"
        placeholder="Basic Information"
        autoComplete="name"
        maxLength={longestName}
        filter={asTyped(ValidateInputTextAndSpace)}
        readOnly={hasPage(user)}
        {...form.field('name')}
        value={shown.name}
      />
      <TextField
        label="About"
        placeholder="About Store"
        multiline
        lines={4}
        filter={checkEmojiForDescribeText}
        {...form.field('about')}
        value={shown.about}
      />
      <EmailChange email={email} />
      <Divider />
      <Text variant="note" color="secondary">
        We won’t reveal your email to anyone else nor use it to send you spam
      </Text>
      <Divider />
      <AppButton label="Save changes" busy={form.isBusy} onPress={form.submit} />
    </KeyboardPage>
  )
}
