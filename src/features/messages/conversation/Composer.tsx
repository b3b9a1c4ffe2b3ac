import { StyleSheet, TextInput, type TextInputKeyPressEvent } from 'react-native'
import { useAppDispatch } from '@/core/store/hooks'
import { longestMessage } from '@/features/chat/sendChatMessage'
import { isAtDesk } from '@/platform/atDesk'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { colors, cursorColors, noOutline, textVariants, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { keepsFocus } from '@/toolkit/ui/keyboard/keepsFocus'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { useMessageDraft } from '../messageDraftSlice'
import { sendDraft } from './sendDraft'

interface Props {
  str: string
  /** Stands in the field until the user has touched it. */
  suggestion: string
  onSent: () => void
}

const placeholder = 'Type your message...'

/** Only this is drawn again while the user types. */
export function Composer({ str, suggestion, onSent }: Props) {
  const dispatch = useAppDispatch()
  const { draft, onChange } = useMessageDraft()
  const isSending = draft.leaving.length > 0
  const text = draft.text ?? suggestion
  useUnfinished(isSending || !!draft.text?.trim())

  const send = async () => {
    if (await dispatch(sendDraft(str, text))) onSent()
  }

  const type = (next: string) => onChange({ text: next, returned: [] })

  /** At a desk, Enter sends. With Shift it begins a new line, as it always does on a touch screen. */
  const sendOnEnter = (event: TextInputKeyPressEvent) => {
    // The Enter that ends the composition of a word has the code 229 in Safari, and is part of it elsewhere.
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229 || !isAtDesk()) return
    event.preventDefault()
    void send()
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
          {...cursorColors}
          maxLength={longestMessage}
          value={text}
          onChangeText={type}
          onKeyPress={sendOnEnter}
          autoFocus={isAtDesk()}
          style={[StyleSheet.absoluteFill, textVariants.body, styles.text, styles.input]}
        />
        {text ? (
          <Touch {...keepsFocus} label="Clear" onPress={() => type('')} style={[styles.button, styles.clear]}>
            <Icon name="circle-x" filled size={18} color="placeholder" />
          </Touch>
        ) : null}
      </Column>
      <Touch
        {...keepsFocus}
        label="Send"
        aria-busy={isSending}
        onPress={() => void send()}
        style={[styles.button, styles.send]}
      >
        {isSending ? <Spinner /> : <Icon name="send" color="action" />}
      </Touch>
    </BottomBar>
  )
}

const styles = StyleSheet.create({
  field: { borderRadius: touchSize / 2, overflow: 'hidden' },
  text: { paddingVertical: 12, paddingLeft: 16, paddingRight: touchSize },
  measure: { maxHeight: 124, opacity: 0, overflow: 'hidden' },
  input: { color: colors.text, textAlignVertical: 'top', ...noOutline },
  button: { width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  clear: { position: 'absolute', right: 0, bottom: 0 },
  send: { marginRight: -10 },
})
