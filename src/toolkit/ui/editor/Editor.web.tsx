import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  type ClipboardEvent,
  type KeyboardEvent,
} from 'react'
import { editorHtml } from '@/toolkit/rules/processHtml'
import { colors, fonts, textVariants } from '@/toolkit/theme/tokens'
import { formats, type EditorProps, type Format } from './editorProps'

// `execCommand` is the only way to edit that the browser's own undo knows of.
const commands = {
  bold: 'bold',
  italic: 'italic',
  underline: 'underline',
  unorderedList: 'insertUnorderedList',
  orderedList: 'insertOrderedList',
}

const keys: Record<string, Format | undefined> = { b: 'bold', i: 'italic', u: 'underline' }

const isMac = /^(Mac|iP)/.test(navigator.platform)

const sheet = `
  .editor { flex: 1; padding: 12px; overflow-y: auto; overflow-wrap: anywhere; outline: 0; cursor: text; color: ${colors.text} }
  /* A face of its own, which the browser would thicken once more. Its commands know bold text by the weight, so that stays. */
  .editor :is(b, strong) { font-family: ${fonts.bold}; font-synthesis: style }
  .editor :is(ul, ol) { margin: 0; padding-left: 24px }
  .editor[data-blank='true']:not(:has(li))::before { content: attr(aria-placeholder); position: absolute; color: ${colors.placeholder} }
`

/** The place where formatted text is typed. Forms use `RichTextField`. */
export function Editor(props: EditorProps) {
  const { value, onChange, label, placeholder, variant, canFormat, onFormats, onFocusChange, autoFocus } = props
  const { control, ref } = props
  const box = useRef<HTMLDivElement>(null)
  const shown = useRef('')
  /** Where the cursor was last seen inside: a press on the bar may take it away. */
  const cursor = useRef<Range>(null)
  const { fontSize, lineHeight, fontFamily } = textVariants[variant]

  // Only a value from elsewhere is written into it: its own would move the cursor.
  useLayoutEffect(() => {
    if (!box.current || value === shown.current) return
    box.current.innerHTML = shown.current = value
    cursor.current = null
  }, [value])

  const tellFormats = () => onFormats(formats.filter((format) => document.queryCommandState(commands[format])))

  const keepCursor = () => {
    const selection = getSelection()
    if (!selection?.rangeCount || !box.current?.contains(selection.anchorNode)) return false
    cursor.current = selection.getRangeAt(0)
    return true
  }

  const followCursor = useEffectEvent(() => keepCursor() && tellFormats())

  useEffect(() => {
    const follow = () => followCursor()
    document.addEventListener('selectionchange', follow)
    return () => document.removeEventListener('selectionchange', follow)
  }, [])

  useEffect(() => {
    if (autoFocus && box.current) focusAt(box.current, null)
  }, [autoFocus])

  useEffect(() => {
    const element = box.current
    // What is dropped would get in uncleaned.
    const refuse = (event: InputEvent) => {
      const isFormat = event.inputType.startsWith('format')
      if (event.inputType === 'insertFromDrop' || event.inputType === 'deleteByDrag' || (isFormat && !canFormat))
        event.preventDefault()
    }
    element?.addEventListener('beforeinput', refuse)
    return () => element?.removeEventListener('beforeinput', refuse)
  }, [canFormat])

  const toggle = (format: Format) => {
    if (box.current && document.activeElement !== box.current) focusAt(box.current, cursor.current)
    document.execCommand(commands[format])
    tellFormats()
  }

  useImperativeHandle(control?.ref, () => box.current as HTMLElement, [])
  useImperativeHandle(ref, () => ({ toggle }))

  const press = (event: KeyboardEvent) => {
    const format = keys[event.key.toLowerCase()]
    const isShortcut = (isMac ? event.metaKey : event.ctrlKey) && !event.altKey && !event.shiftKey
    if (!format || !isShortcut) return
    // Some browsers open a window of their own instead, which would take the next words.
    event.preventDefault()
    if (canFormat) toggle(format)
  }

  const paste = (event: ClipboardEvent) => {
    event.preventDefault()
    const html = canFormat && editorHtml(event.clipboardData.getData('text/html'))
    if (html) document.execCommand('insertHTML', false, html)
    else document.execCommand('insertText', false, event.clipboardData.getData('text/plain'))
  }

  return (
    <>
      <style href="editor" precedence="default">
        {sheet}
      </style>
      <div
        ref={box}
        className="editor"
        contentEditable
        role="textbox"
        tabIndex={0}
        aria-multiline
        aria-label={label}
        aria-placeholder={placeholder}
        aria-invalid={control?.['aria-invalid']}
        aria-describedby={control?.['aria-describedby']}
        data-blank={value === ''}
        onInput={({ currentTarget }) => {
          // Without a tag around it, a first line would count as plain text.
          const html = editorHtml(`<div>${currentTarget.innerHTML}</div>`)
          if (html !== shown.current) onChange((shown.current = html))
          tellFormats()
        }}
        onKeyDown={press}
        onPaste={paste}
        onFocus={() => onFocusChange(true)}
        onBlur={() => {
          // A busy browser tells only later where it was last.
          keepCursor()
          onFocusChange(false)
        }}
        style={{ fontSize, fontFamily, lineHeight: `${lineHeight}px` }}
      />
    </>
  )
}

/** Without a place, the cursor goes to the end. */
function focusAt(box: HTMLElement, place: Range | null) {
  box.focus()
  const selection = getSelection()
  if (place)
    return selection?.setBaseAndExtent(place.startContainer, place.startOffset, place.endContainer, place.endOffset)
  selection?.selectAllChildren(box)
  selection?.collapseToEnd()
}
