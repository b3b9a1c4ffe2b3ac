import { useEffect, useRef, useState } from 'react'
import { View, type ViewInstance } from 'react-native'
import { whenConnected } from '@/core/api/whenConnected'
import { useAppDispatch } from '@/core/store/hooks'
import { apple, google, type SocialProvider } from '@/platform/socialSignIn'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { logInAs, socialLogin } from '../login/socialLogin'

interface Props {
  /** Puts the buttons in one row, with shorter labels. */
  short?: boolean
}

export function SocialButtons(props: Props) {
  // Google's own button is too wide for half a row.
  const short = props.short && !drawsItself(google)
  const Group = short ? Row : Column
  return (
    <Group gap={12}>
      <SocialButton provider={google} picture={AppImages.google} label="Connect with Google" short={short} />
      {apple && <SocialButton provider={apple} picture={AppImages.apple} label="Sign in with Apple" short={short} />}
    </Group>
  )
}

const drawsItself = ({ isSetUp, drawButton }: SocialProvider) => isSetUp && !!drawButton

interface ButtonProps extends Props {
  provider: SocialProvider
  picture: number
  label: string
}

function SocialButton({ provider, picture, label, short }: ButtonProps) {
  const dispatch = useAppDispatch()
  if (drawsItself(provider)) return <OwnButton provider={provider} />
  return (
    <AppButton
      kind="secondary"
      fill={short}
      icon={<AppImage source={picture} fit="contain" bare style={{ width: 18, height: 18 }} />}
      label={short ? provider.name : label}
      onPress={() => void dispatch(socialLogin(provider))}
    />
  )
}

/** The provider's own button, or why there is none. Once the connection is back, it comes by itself. */
function OwnButton({ provider }: Pick<ButtonProps, 'provider'>) {
  const dispatch = useAppDispatch()
  const { name, drawButton } = provider
  const box = useRef<ViewInstance>(null)
  /** How often it couldn't be loaded. */
  const [losses, setLosses] = useState(0)
  const [isDrawn, setDrawn] = useState(false)

  useEffect(() => {
    const draw = () =>
      // In browsers, a view is an element.
      drawButton?.(box.current as unknown as HTMLElement, (account) => void dispatch(logInAs(provider, account))).then(
        () => setDrawn(true),
        () => setLosses(losses + 1),
      )
    if (losses) return whenConnected(() => void draw(), losses - 1)
    void draw()
  }, [dispatch, drawButton, losses, provider])

  const isMissing = losses > 0 && !isDrawn
  return (
    <Column>
      {isMissing && (
        <Text color="secondary" align="center">{`${name} can’t be reached. Please use your email address.`}</Text>
      )}
      <View ref={box} style={{ minHeight: isMissing ? 0 : 40, alignItems: 'center' }} />
    </Column>
  )
}
