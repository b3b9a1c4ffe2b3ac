import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { editorHtml } from '@/toolkit/rules/processHtml'
import { plainText } from '@/toolkit/rules/richText'
import { useGate } from '@/toolkit/screens/useGate'
import { colors, radii } from '@/toolkit/theme/tokens'
import { AppButton } from '../buttons/AppButton'
import { Touch } from '../buttons/Touch'
import { Field, type ControlProps, type FieldNotes } from '../fields/Field'
import { FieldBox } from '../fields/FieldBox'
import { Column } from '../layout/Box'
import { Dialog } from '../overlays/Dialog'
import { RichText } from '../text/RichText'
import { Editor } from './Editor'
import type { EditorHandle, Format } from './editorProps'
import { FormatBar } from './FormatBar'

interface Props extends FieldNotes {
  /** A record's HTML as it is. Send it through `processHtml`. */
  value: string
  /** Gets "" when nothing visible is typed. */
  onChange: (html: string) => void
  /** Its name, which is also the title of the dialog. */
  label: string
  /** Stands in the empty field; by default its name. */
  placeholder?: string
  /** A box with the text's beginning that opens the editor in a dialog, or the editor right in the page. */
  variant?: 'dialog' | 'inPage'
  /** Begins in the field. A dialog always does. */
  autoFocus?: boolean
  /** How many lines the box has room for. */
  lines?: number
  /** The box gets higher to show the whole text. */
  grows?: boolean
}

/** A text with bold, italic, underline and lists. The bar for them shows to those whom the settings allow it. */
export function RichTextField(props: Props) {
  const { value, onChange, error, label, placeholder = label, variant = 'dialog', lines = 4, grows, autoFocus } = props
  const [isOpen, setOpen] = useState(false)
  const html = editorHtml(value)
  const notes = { error, help: props.help }
  const text = { value: html, onChange, label }
  const close = () => setOpen(false)

  if (variant === 'inPage') {
    return <Field {...notes}>{(control) => <Writing {...{ ...text, placeholder, control, autoFocus }} />}</Field>
  }
  return (
    <View>
      <Field {...notes}>
        {(control) => (
          <Touch
            {...control}
            label={html ? `${placeholder}, ${plainText(html)}` : placeholder}
            onPress={() => setOpen(true)}
            style={styles.rounded}
          >
            <FieldBox label={placeholder} error={error} raised={html !== ''} lines={lines} grows={grows}>
              <View style={styles.preview}>
                <RichText html={html} lines={grows ? undefined : lines} />
              </View>
            </FieldBox>
          </Touch>
        )}
      </Field>
      <Dialog visible={isOpen} onClose={close} title={label}>
        <Column gap={16}>
          <Writing {...text} placeholder={label} inDialog autoFocus />
          <AppButton label="Submit" onPress={close} />
        </Column>
      </Dialog>
    </View>
  )
}

interface WritingProps extends Required<Pick<Props, 'value' | 'onChange' | 'label' | 'placeholder'>> {
  inDialog?: boolean
  autoFocus?: boolean
  control?: ControlProps
}

/** The editor with its bar, which in a dialog stands below it. */
function Writing({ inDialog = false, ...props }: WritingProps) {
  const editor = useRef<EditorHandle>(null)
  const [active, setActive] = useState<Format[]>([])
  const [isFocused, setFocused] = useState(false)
  const canFormat = useGate('special_editor')
  const bar = canFormat && <FormatBar active={active} onToggle={(format) => editor.current?.toggle(format)} />
  const line = props.control?.['aria-invalid'] ? colors.error : isFocused ? colors.action : colors.border

  return (
    <Column gap={8}>
      {!inDialog && bar}
      <View style={styles.editor}>
        <Editor
          {...props}
          ref={editor}
          variant={inDialog ? 'body' : 'post'}
          canFormat={canFormat}
          onFormats={setActive}
          onFocusChange={setFocused}
        />
        <View
          pointerEvents="none"
          style={[StyleSheet.absoluteFill, styles.rounded, { borderWidth: isFocused ? 2 : 1, borderColor: line }]}
        />
      </View>
      {inDialog && bar}
    </Column>
  )
}

const styles = StyleSheet.create({
  rounded: { borderRadius: radii.field },
  preview: { paddingTop: 24, paddingBottom: 8 },
  editor: { height: 200 },
})
