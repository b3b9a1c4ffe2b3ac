import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import type { AfterLogin } from '../login/logIn'
import { useSocialLogin } from '../login/useSocialLogin'

const mark = (picture: number) => <AppImage source={picture} fit="contain" bare style={{ width: 18, height: 18 }} />

interface Props {
  after?: AfterLogin
  /** Puts the buttons in one row, with shorter labels. */
  short?: boolean
}

export function SocialButtons({ after, short }: Props) {
  const { withGoogle, withApple } = useSocialLogin(after)
  const Group = short ? Row : Column
  return (
    <Group gap={12}>
      <AppButton
        kind="secondary"
        fill={short}
        icon={mark(AppImages.google)}
        label={short ? 'Google' : 'Connect with Google'}
        onPress={withGoogle}
      />
      {withApple && (
        <AppButton
          kind="secondary"
          fill={short}
          icon={mark(AppImages.apple)}
          label={short ? 'Apple' : 'Sign in with Apple'}
          onPress={withApple}
        />
      )}
    </Group>
  )
}
