import { tell } from '../bridge'
import { isIos } from '../system'
import type { Props } from '../View'
import { Box } from './Box'

const keyboardHeight = 300

/** The field that has the focus, and whether it has brought the keyboard. */
let focused: Box | null = null
let isKeyboardUp = false

/**
 * Whoever taps a field gets the keyboard, which covers what lies at the foot of a screen until it is closed. Flows that fill
 * a field without that have a keyboard of their own.
 */
let tapped: Node | null = null
addEventListener('pointerdown', ({ target }) => void (tapped = target as Node), true)

function moveKeyboard(isUp: boolean) {
  if (isUp === isKeyboardUp) return
  isKeyboardUp = isUp
  const height = isUp ? keyboardHeight : 0
  const endCoordinates = { screenX: 0, screenY: innerHeight - height, width: innerWidth, height }
  const event = {
    endCoordinates,
    startCoordinates: endCoordinates,
    duration: 0,
    easing: 'keyboard',
    isEventFromThisApp: true,
  }
  document.body.classList.toggle('typing', isUp)
  const change = isUp ? 'Show' : 'Hide'
  if (isIos) {
    tell('keyboardWillChangeFrame', event)
    tell(`keyboardWill${change}`, event)
  }
  tell(`keyboardDid${change}`, event)
}

/** To be called by whatever takes text. */
export function takeFocus(field: Box) {
  focused = field
  if (field.element.contains(tapped)) moveKeyboard(true)
}
export function loseFocus(field: Box) {
  if (focused !== field) return
  focused = null
  // Another field may be about to take it.
  setTimeout(() => focused || moveKeyboard(false))
}

const inputModes: Record<string, string> = {
  'number-pad': 'numeric',
  numeric: 'numeric',
  'decimal-pad': 'decimal',
  'phone-pad': 'tel',
  'email-address': 'email',
  url: 'url',
}

/** A phone gives the focus also to a field that is only fading in, a page once it can be seen. */
export function giveFocus(field: HTMLElement, frames = 30) {
  field.focus()
  if (document.activeElement !== field && frames) requestAnimationFrame(() => giveFocus(field, frames - 1))
}

export class Field extends Box {
  private count = 0
  private get field() {
    return this.element as HTMLInputElement | HTMLTextAreaElement
  }

  protected get isMultiline() {
    return false
  }

  protected override create() {
    const element = document.createElement(this.isMultiline ? 'textarea' : 'input')
    element.className = 'view field'
    element.autocomplete = 'off'
    element.addEventListener('input', () => this.changed())
    element.addEventListener('focus', () => {
      takeFocus(this)
      this.emit('topFocus')
    })
    element.addEventListener('blur', () => {
      this.emit('topEndEditing', { text: element.value })
      this.emit('topBlur')
      loseFocus(this)
    })
    element.addEventListener('keydown', (event) => {
      const { key } = event as KeyboardEvent
      if (/^(.|Enter|Backspace|Tab)$/.test(key)) this.emit('topKeyPress', { key })
      const { submitBehavior = this.isMultiline ? 'newline' : 'blurAndSubmit' } = this.props
      if (key !== 'Enter' || submitBehavior === 'newline') return
      event.preventDefault()
      this.emit('topSubmitEditing', { text: element.value, eventCount: this.count })
      if (submitBehavior === 'blurAndSubmit') element.blur()
    })
    element.addEventListener('selectionchange', () => {
      const { selectionStart: start, selectionEnd: end } = element
      this.emit('topSelectionChange', { selection: { start, end } })
    })
    return element
  }

  private changed() {
    const { field } = this
    this.emit('topChange', { text: field.value, eventCount: ++this.count })
    if (this.isMultiline) this.tellSize()
  }

  private tellSize() {
    const { scrollWidth: width, scrollHeight: height } = this.field
    this.emit('topContentSizeChange', { contentSize: { width, height } })
  }

  override update(props: Props, before: Props) {
    super.update(props, before)
    const { field } = this
    field.placeholder = props.placeholder ?? ''
    field.readOnly = props.editable === false
    if (props.maxLength >= 0) field.maxLength = props.maxLength
    else field.removeAttribute('maxlength')
    field.inputMode = inputModes[props.keyboardType] ?? ''
    if (field instanceof HTMLInputElement) field.type = props.secureTextEntry ? 'password' : 'text'
    this.write(props.text ?? props.value ?? '', props.mostRecentEventCount ?? 0)
  }

  /** What the app wants to stand there counts only if it knows of the newest letter. */
  private write(text: string, count: number) {
    const { value, selectionEnd: caret } = this.field
    if (count < this.count || value === text) return
    this.field.value = text
    // iOS keeps the caret's distance from the end, as all do in an empty field. Android keeps its share of the way.
    const keepsEnd = isIos || !value
    const place = keepsEnd ? text.length - value.length + caret! : Math.floor((caret! * text.length) / value.length)
    this.field.setSelectionRange(place, place)
    if (this.isMultiline) this.tellSize()
  }

  override placed() {
    if (this.props.autoFocus) setTimeout(() => giveFocus(this.field))
    if (this.isMultiline) setTimeout(() => this.tellSize())
  }

  override command(name: string, given: unknown[]) {
    if (name === 'focus') giveFocus(this.field)
    if (name === 'blur') this.field.blur()
    if (name !== 'setTextAndSelection') return
    const [count, text, start, end] = given as [number, string | null, number, number]
    if (text !== null) this.write(text, count)
    if (start >= 0) this.field.setSelectionRange(start, end)
  }
}

export class TextArea extends Field {
  protected override get isMultiline() {
    return true
  }
}
