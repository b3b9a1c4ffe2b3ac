import { Fragment } from 'react'
import { View } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Part {
  icon: IconName
  label: string
  /** Something in it keeps the form from being sent. */
  isWrong?: boolean
  onPress: () => void
}

/** The bar under a form that leads to its other parts. */
export const FormParts = ({ parts }: { parts: Part[] }) => (
  <BottomBar gap={0}>
    {parts.map(({ icon, label, isWrong, onPress }, index) => (
      <Fragment key={label}>
        {index > 0 && <View style={{ width: 1, height: 32, backgroundColor: colors.hairline }} />}
        <Touch
          onPress={onPress}
          accessibilityHint={isWrong ? 'Needs a correction' : undefined}
          style={{ flex: 1, height: touchSize, alignItems: 'center', justifyContent: 'center', gap: 4 }}
        >
          <Icon name={icon} size={20} color={isWrong ? 'error' : 'text'} />
          <Text variant="note" weight="semiBold" lines={1} color={isWrong ? 'error' : 'text'}>
            {label}
          </Text>
        </Touch>
      </Fragment>
    ))}
  </BottomBar>
)
