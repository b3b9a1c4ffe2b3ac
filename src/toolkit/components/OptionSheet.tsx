import { Fragment, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import type { IconName } from '../icons'
import { colors } from '../theme'
import { BottomSheet } from './BottomSheet'
import { Divider } from './Divider'
import { Icon } from './Icon'
import { Text } from './Text'
import { Touch } from './Touch'

export interface Option {
  label: string
  icon?: IconName
  destructive?: boolean
  /** Runs once the sheet is gone, so that it may open the next one. */
  onPress: () => void
}

interface Props {
  visible: boolean
  onClose: () => void
  title?: string
  options: Option[]
}

/** What can be done with a thing, one row each. */
export function OptionSheet({ visible, onClose, title, options }: Props) {
  const [chosen, setChosen] = useState<Option | null>(null)

  const choose = (option: Option) => {
    setChosen(option)
    onClose()
  }
  const finish = () => {
    setChosen(null)
    chosen?.onPress()
  }

  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={finish} title={title}>
      <ScrollView style={styles.list}>
        {options.map((option, index) => {
          const color = option.destructive ? 'error' : 'text'
          return (
            <Fragment key={option.label}>
              {index > 0 && <Divider inset={option.icon ? 32 : 0} />}
              <Touch onPress={() => choose(option)} style={styles.row}>
                {option.icon && <Icon name={option.icon} size={20} color={colors[color]} />}
                <Text color={color}>{option.label}</Text>
              </Touch>
            </Fragment>
          )
        })}
      </ScrollView>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
})
