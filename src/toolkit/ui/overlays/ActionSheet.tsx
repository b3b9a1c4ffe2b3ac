import { Fragment } from 'react'
import { StyleSheet } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { Touch } from '../buttons/Touch'
import { Divider } from '../layout/Divider'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { BottomSheet } from './BottomSheet'
import { SheetScroll } from './SheetScroll'
import type { OverlayProps } from './Overlay'
import { useCloseThen } from './useCloseThen'

interface Action {
  label: string
  icon?: IconName
  destructive?: boolean
  /** Called once the sheet has closed, so it may open another one. */
  onPress: () => void
}

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  title?: string
  actions: Action[]
}

/** A menu that slides up from the bottom, one row for each action. */
export function ActionSheet({ visible, onClose, title, actions }: Props) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed} title={title}>
      <SheetScroll>
        {actions.map(({ label, icon, destructive, onPress }, index) => {
          const color = destructive ? 'error' : 'text'
          return (
            <Fragment key={label}>
              {index > 0 && <Divider inset={icon ? 32 : 0} />}
              <Touch onPress={() => closeThen(onPress)} style={styles.row}>
                {icon && <Icon name={icon} size={20} color={color} />}
                <Text color={color}>{label}</Text>
              </Touch>
            </Fragment>
          )
        })}
      </SheetScroll>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
})
