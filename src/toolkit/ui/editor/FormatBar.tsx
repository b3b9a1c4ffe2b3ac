import { StyleSheet } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { keepsFocus } from '../keyboard/keepsFocus'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { formats, type Format } from './editorProps'

const buttons: Record<Format, { icon: IconName; label: string }> = {
  bold: { icon: 'bold', label: 'Bold' },
  italic: { icon: 'italic', label: 'Italic' },
  underline: { icon: 'underline', label: 'Underline' },
  unorderedList: { icon: 'list', label: 'Bulleted list' },
  orderedList: { icon: 'list-numbers', label: 'Numbered list' },
}

interface Props {
  active: Format[]
  onToggle: (format: Format) => void
}

export const FormatBar = ({ active, onToggle }: Props) => (
  <Row {...keepsFocus} role="group" accessibilityLabel="Formatting" gap={4} ground="page" radius="field">
    {formats.map((format) => {
      const isOn = active.includes(format)
      return (
        <Touch
          key={format}
          label={buttons[format].label}
          accessibilityRole="checkbox"
          aria-checked={isOn}
          onPress={() => onToggle(format)}
          style={[styles.button, isOn && styles.on]}
        >
          <Icon name={buttons[format].icon} size={20} color={isOn ? 'action' : 'text'} />
        </Touch>
      )
    })}
  </Row>
)

const styles = StyleSheet.create({
  button: {
    width: touchSize,
    height: touchSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.field,
  },
  on: { backgroundColor: colors.chosen },
})
