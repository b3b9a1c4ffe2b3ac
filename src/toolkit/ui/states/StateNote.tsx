import type { IconName } from '@/toolkit/theme/icons'
import { AppButton } from '../buttons/AppButton'
import { Column, Row } from '../layout/Box'
import { AppImage, type PictureSource } from '../media/AppImage'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

const kinds = {
  empty: { icon: 'basket', text: '' },
  failed: { icon: 'cloud-off', text: 'Reopen your app or check Internet.' },
  offline: { icon: 'wifi-off', text: 'Please check your connection.' },
  refused: { icon: 'info-circle', text: '' },
  crashed: { icon: 'alert-circle', text: 'Something went wrong.' },
} as const satisfies Record<string, { icon: IconName; text: string }>

export interface StateNoteProps {
  kind: keyof typeof kinds
  text?: string
  /** Fills the circle, in place of the icon. */
  picture?: PictureSource
  /** Drawn in the circle when there is no picture. */
  icon?: IconName
  onRetry?: () => void
  /** What leads on from here. */
  action?: { label: string; onPress: () => void }
}

/** Takes the place of a list or page that has nothing to show, and says why. */
export function StateNote({
  kind,
  text = kinds[kind].text,
  picture,
  icon = kinds[kind].icon,
  onRetry,
  action,
}: StateNoteProps) {
  return (
    <Column
      fill
      align="center"
      justify="center"
      gap={24}
      padX={32}
      style={{ minHeight: 320, paddingTop: 24, paddingBottom: 96 }}
    >
      <Row justify="center" ground="wash" radius="full" style={{ width: 144, height: 144, overflow: 'hidden' }}>
        {picture ? <AppImage source={picture} style={{ width: 144, height: 144 }} /> : <Icon name={icon} size={48} />}
      </Row>
      <Text variant="heading" weight="semiBold" align="center">
        {text}
      </Text>
      {onRetry && <AppButton kind="secondary" label="Retry" onPress={onRetry} />}
      {action && <AppButton kind="dark" {...action} />}
    </Column>
  )
}
