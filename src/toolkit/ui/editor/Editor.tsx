import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Platform, View } from 'react-native'
import { EnrichedTextInput, type EnrichedTextInputInstance } from 'react-native-enriched-html'
import { editorHtml } from '@/toolkit/rules/processHtml'
import { plainText } from '@/toolkit/rules/richText'
import { colors, cursorColors, textVariants } from '@/toolkit/theme/tokens'
import { formats, type EditorProps } from './editorProps'

const toggles = {
  bold: 'toggleBold',
  italic: 'toggleItalic',
  underline: 'toggleUnderline',
  unorderedList: 'toggleUnorderedList',
  orderedList: 'toggleOrderedList',
} as const

/** The phones' editor has paragraphs for lines, bare breaks for empty ones and bare lists, inside an html element. */
function inOwnTags(html: string) {
  const body = html
    .replace(/<div>(<br>|<[uo]l>.*)<\/div>/g, '$1')
    .replace(/<(\/?)div>/g, '<$1p>')
    .replaceAll('&quot;', '"')
  return body && `<html>\n${body}\n</html>`
}

/** The place where formatted text is typed. Forms use `RichTextField`. */
export function Editor(props: EditorProps) {
  const { value, onChange, label, placeholder, variant, canFormat, onFormats, onFocusChange, autoFocus } = props
  const { control, ref } = props
  const input = useRef<EnrichedTextInputInstance>(null)
  const [first] = useState(value)
  const shown = useRef(value)
  const { fontSize, fontFamily } = textVariants[variant]

  useImperativeHandle(ref, () => ({ toggle: (format) => input.current?.[toggles[format]]() }), [])
  // Only a value from elsewhere is written into it: its own would move the cursor.
  useEffect(() => {
    if (value !== shown.current) input.current?.setValue(inOwnTags(value))
    shown.current = value
  }, [value])
  // As in `Overlay`, which React Native tells nothing of this field.
  useEffect(() => {
    if (!autoFocus || Platform.OS !== 'android') return
    const timer = setTimeout(() => input.current?.focus(), 300)
    return () => clearTimeout(timer)
  }, [autoFocus])

  return (
    <View ref={control?.ref} collapsable={false} style={{ flex: 1 }}>
      <EnrichedTextInput
        ref={input}
        accessibilityLabel={label}
        accessibilityHint={control?.accessibilityHint}
        // The library's view hides its text from an iPhone's screen reader.
        accessibilityValue={Platform.OS === 'ios' ? { text: plainText(value) } : undefined}
        defaultValue={inOwnTags(first)}
        placeholder={placeholder}
        placeholderTextColor={colors.placeholder}
        {...cursorColors}
        autoFocus={autoFocus}
        linkRegex={null}
        mentionIndicators={[]}
        textShortcuts={canFormat ? undefined : []}
        onChangeHtml={({ nativeEvent }) => {
          const html = editorHtml(nativeEvent.value)
          if (html !== shown.current) onChange((shown.current = html))
        }}
        onChangeState={({ nativeEvent }) => onFormats(formats.filter((format) => nativeEvent[format].isActive))}
        onFocus={() => onFocusChange(true)}
        onBlur={() => onFocusChange(false)}
        style={{ flex: 1, padding: 12, fontSize, fontFamily, color: colors.text }}
      />
    </View>
  )
}
