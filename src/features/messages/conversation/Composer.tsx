import { useRef, useState } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { longestMessage, sendChatMessage } from '@/features/chat/sendChatMessage'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { colors, noOutline, textVariants, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  str: string
  /** Stands in the field until the user has touched it. */
  suggestion: string
  onSent: () => void
}

const placeholder = 'Type your message...'

/** The text lives here alone, so that typing draws nothing else. It leaves the field only once it is stored. */
export function Composer({ str, suggestion, onSent }: Props) {
  const [typed, setTyped] = useState<string>()
  const text = typed ?? suggestion
  /** What is being sent, for as long as it stands untouched before what the user types next. */
  const leaving = useRef('')
  const caret = useRef(0)

  const [send, isSending] = useSubmit(async () => {
    if (!text.trim()) return
    setTyped(text)
    leaving.current = text
    const outcome = await sendChatMessage(str, text)
    const { length } = leaving.current
    leaving.current = ''
    if (outcome !== 'sent') return
    setTyped((now = '') => now.slice(length))
    onSent()
  })

  const type = (next: string) => {
    const goesOn = caret.current >= leaving.current.length && next.startsWith(leaving.current)
    if (!goesOn) leaving.current = ''
    setTyped(next)
  }

  return (
    <BottomBar align="end" gap={4}>
      <Column fill ground="page" style={styles.field}>
        {/* Makes the field as high as its text: a browser's own doesn't grow. */}
        <Text aria-hidden style={[styles.text, styles.measure]}>{`${text} `}</Text>
        <TextInput
          multiline
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          placeholderTextColor={colors.secondary}
          selectionColor={colors.action}
          maxLength={longestMessage}
          value={text}
          onChangeText={type}
          onSelectionChange={({ nativeEvent: { selection } }) => void (caret.current = selection.start)}
          style={[StyleSheet.absoluteFill, styles.text, styles.input]}
        />
        {text ? (
          <Touch label="Clear" onPress={() => type('')} style={[styles.button, styles.clear]}>
            <Icon name="circle-x" filled size={18} color="placeholder" />
          </Touch>
        ) : null}
      </Column>
      <Touch label="Send" aria-busy={isSending} onPress={() => send()} style={[styles.button, styles.send]}>
        {isSending ? <Spinner /> : <Icon name="send" color="action" />}
      </Touch>
    </BottomBar>
  )
}

const styles = StyleSheet.create({
  field: { borderRadius: touchSize / 2, overflow: 'hidden' },
  text: { ...textVariants.body, paddingVertical: 12, paddingLeft: 16, paddingRight: touchSize },
  measure: { maxHeight: 124, opacity: 0, overflow: 'hidden' },
  input: { color: colors.text, textAlignVertical: 'top', ...noOutline },
  button: { width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  clear: { position: 'absolute', right: 0, bottom: 0 },
  send: { marginRight: -10 },
})
