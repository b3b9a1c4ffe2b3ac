import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { View } from 'react-native'
import { whenConnected } from '@/core/api/whenConnected'
import { apple, google, type SocialProvider } from '@/platform/socialSignIn'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import type { AfterLogin } from '../login/logIn'
import { useSocialLogin } from '../login/useSocialLogin'

interface Props {
  after?: AfterLogin
  /** Puts the buttons in one row, with shorter labels. */
  short?: boolean
}

export function SocialButtons({ after, ...props }: Props) {
  // Google's own button is too wide for half a row.
  const short = props.short && !drawsItself(google)
  const Group = short ? Row : Column
  return (
    <Group gap={12}>
      <SocialButton
        provider={google}
        picture={AppImages.google}
        label="Connect with Google"
        short={short}
        after={after}
      />
      {apple && (
        <SocialButton
          provider={apple}
          picture={AppImages.apple}
          label="Sign in with Apple"
          short={short}
          after={after}
        />
      )}
    </Group>
  )
}

const drawsItself = ({ isSetUp, drawButton }: SocialProvider) => isSetUp && !!drawButton

interface ButtonProps extends Props {
  provider: SocialProvider
  picture: number
  label: string
}

function SocialButton({ provider, picture, label, short, after }: ButtonProps) {
  const { ask } = useSocialLogin(provider, after)
  if (drawsItself(provider)) return <OwnButton provider={provider} after={after} />
  return (
    <AppButton
      kind="secondary"
      fill={short}
      icon={<AppImage source={picture} fit="contain" bare style={{ width: 18, height: 18 }} />}
      label={short ? provider.name : label}
      onPress={ask}
    />
  )
}

/** The provider's own button, or why there is none. Once the connection is back, it comes by itself. */
function OwnButton({ provider, after }: Pick<ButtonProps, 'provider' | 'after'>) {
  const { name, drawButton } = provider
  const box = useRef<View>(null)
  /** How often it couldn't be loaded. */
  const [losses, setLosses] = useState(0)
  const [isDrawn, setDrawn] = useState(false)
  const { logInAs } = useSocialLogin(provider, after)
  const take = useEffectEvent(logInAs)

  useEffect(() => {
    const draw = () =>
      // In browsers, a view is an element.
      drawButton?.(box.current as unknown as HTMLElement, (account) => take(account)).then(
        () => setDrawn(true),
        () => setLosses(losses + 1),
      )
    if (losses) return whenConnected(() => void draw(), losses - 1)
    void draw()
  }, [drawButton, losses])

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
