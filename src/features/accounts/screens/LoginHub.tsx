import { useWindowDimensions } from 'react-native'
import { readUnderLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { fetchHelpList } from '@/features/help/helpSlice'
import { HELP_PAGE_IDS, HideHelpItem } from '@/features/help/rules/helpPages'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import type { ScreenProps } from '@/navigation/routes'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { LineWithText } from '@/toolkit/ui/layout/LineWithText'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { ApplicationVersion } from '@/toolkit/ui/text/ApplicationVersion'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { HelpLink } from '../components/HelpLink'
import { SocialButtons } from '../components/SocialButtons'
import { useLeaving } from '../login/useLeaving'

/** A picture of things for sale. Smaller on low screens. */
function Collage() {
  const { height } = useWindowDimensions()
  return (
    <AppImage
      source={AppImages.loginCollage}
      bare
      style={{
        height: Math.max(140, Math.min(296, height - 460)),
        marginHorizontal: -edge,
      }}
    />
  )
}

function Terms() {
  const helpList = useAppSelector((state) => state.help.helpList)
  const hasTerms = HideHelpItem(helpList, HELP_PAGE_IDS.TERMS_OF_SERVICE)
  const hasPrivacy = HideHelpItem(helpList, HELP_PAGE_IDS.PRIVACY_POLICY)
  return (
    <Text variant="note" color="secondary" align="center">
      By signing up or logging in you agree to the Vicinora{useIsNarrow() ? ' ' : '\n'}
      {hasTerms && <HelpLink id={HELP_PAGE_IDS.TERMS_OF_SERVICE} variant="note" title="Terms of Service" />}
      {hasTerms && hasPrivacy && ' and '}
      {hasPrivacy && <HelpLink id={HELP_PAGE_IDS.PRIVACY_POLICY} variant="note" title="Privacy policy" />}
    </Text>
  )
}

/** Offers all ways to log in or sign up. Opens whenever a guest does something that requires an account. */
export default function LoginHub({ navigation }: ScreenProps<'loginScreen'>) {
  const dispatch = useAppDispatch()

  const leave = useLeaving()
  usePreloadedHelp()

  const openHelp = async () => {
    const answer = await readUnderLoader(() => dispatch(fetchHelpList()))
    if (answer?.ok) navigation.navigate('Help')
  }

  return (
    <AccountScreen hidesTitle title="Log in or sign up" backdrop={null} onClose={leave}>
      <Collage />
      <Column gap={12} padX={16}>
        <SocialButtons />
        <LineWithText text="Or use your email address" />
        <AppButton kind="secondary" label="Sign up" onPress={() => navigation.navigate('signupScreen')} />
        <AppButton kind="secondary" label="Login" onPress={() => navigation.navigate('userLoginScreen')} />
      </Column>
      <Column gap={8} align="center">
        <AppButton kind="text" label="Need Help?" onPress={() => void openHelp()} />
        <Terms />
        <ApplicationVersion />
      </Column>
    </AccountScreen>
  )
}
