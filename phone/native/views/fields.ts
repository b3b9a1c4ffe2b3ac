import { tell } from '../bridge'
import { phone } from '../phone'
import { isIos } from '../system'
import type { Props } from '../View'
import { Box } from './Box'
import { keyboardWatcher } from './keyboard'
import { sizeOf } from './text'

/** A number pad lacks the line of suggestions. */
const heightFor = (field: Box) => (/-pad$|^numeric$/.test(field.props.keyboardType ?? '') ? 260 : 300)

/** The field that has the focus, and whether it has brought the keyboard. */
let focused: Box | null = null
let keyboardHeight = 0

/**
 * Whoever taps a field gets the keyboard, which covers what lies at the foot of a screen until it is closed. Flows that fill
 * a field without that have a keyboard of their own.
 */
let tapped: Node | null = null
function touch({ target }: Event) {
  tapped = target as Node
  // The keyboard may have been closed over it.
  if (focused) takeFocus(focused)
}
addEventListener('pointerdown', touch, true)

/** What it takes of the app's own window. */
const covered = () => Math.max(0, keyboardHeight - phone.otherApp)

const state = { duration: 0, target: -1, type: 'default', appearance: 'light' }

function moveKeyboard(wanted: number) {
  if (wanted === keyboardHeight) return
  keyboardHeight = wanted
  const isUp = wanted > 0
  const height = covered()
  const endCoordinates = {
    screenX: 0,
    screenY: innerHeight - height,
    width: innerWidth,
    // React Native takes Android's own buttons off, and the library doesn't.
    height: isIos || !isUp ? height : height - phone.safeArea.bottom,
  }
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
  tellWatcher()
  tell(`KeyboardController::keyboardDid${change}`, { ...state, height, timestamp: Date.now() })
}

/** What the page scrolled at once would get the end of the press. */
const tellWatcher = () => setTimeout(() => keyboardWatcher()?.follow(focused, covered()), 50)

/** To be called by whatever takes text. */
export function takeFocus(field: Box) {
  focused = field
  if (!field.element.contains(tapped)) return
  moveKeyboard(heightFor(field))
  tellWatcher()
}
export function loseFocus(field: Box) {
  if (focused !== field) return
  focused = null
  // Another field may be about to take it.
  setTimeout(() => focused || moveKeyboard(0))
}
/** As Android's key does, which leaves the focus where it is. Says whether it was open. */
export function closeKeyboard() {
  const wasOpen = keyboardHeight > 0
  moveKeyboard(0)
  return wasOpen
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
  // Android scrolls to it, an iPhone doesn't.
  field.focus({ preventScroll: isIos })
  if (document.activeElement !== field && frames) requestAnimationFrame(() => giveFocus(field, frames - 1))
}

/** What Android leaves free on a side of which the app says nothing (`AndroidTextInputComponentDescriptor.h`). */
const ownPadding = { Left: 4, Top: 10, Right: 4, Bottom: 11 }

function withOwnPadding(props: Props) {
  const padded = { ...props }
  for (const [side, room] of Object.entries(ownPadding)) {
    const both = /[LR]/.test(side) ? 'Horizontal' : 'Vertical'
    padded[`padding${side}`] ??= props[`padding${both}`] ?? props.padding ?? room
  }
  return padded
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
      const sent = { text: element.value, eventCount: this.count }
      this.acceptCorrection()
      this.emit('topSubmitEditing', sent)
      if (submitBehavior === 'blurAndSubmit') element.blur()
    })
    element.addEventListener('selectionchange', () => {
      const { selectionStart: start, selectionEnd: end } = element
      this.emit('topSelectionChange', { selection: { start, end } })
      keyboardWatcher()?.tellCaret(this)
    })
    return element
  }

  protected override measure(most: number) {
    return this.sizeOfText(this.field.value || this.field.placeholder, this.isMultiline ? most : Infinity)
  }

  private sizeOfText(written: string, most: number) {
    const text = document.createElement('div')
    text.className = 'text'
    Object.assign(text.style, this.css)
    text.textContent = `${written}\u200B`
    return sizeOf(text, this.css, most)
  }

  override place(left: number, top: number) {
    super.place(left, top)
    queueMicrotask(() => keyboardWatcher()?.tellCaret(this))
  }

  /** Android's library finds it half a line lower than it stands. */
  override get caretBottom() {
    const { value, selectionEnd, scrollTop, clientWidth, clientHeight, clientTop } = this.field
    const { paddingTop, paddingBottom, paddingLeft, paddingRight } = getComputedStyle(this.field)
    const [top, bottom, left, right] = [paddingTop, paddingBottom, paddingLeft, paddingRight].map(parseFloat)
    const line = this.sizeOfText('', Infinity).height
    const end = this.isMultiline
      ? top! + this.sizeOfText(value.slice(0, selectionEnd!), clientWidth - left! - right!).height - scrollTop
      : (top! + clientHeight - bottom! + line) / 2
    return clientTop + end + (isIos ? 0 : line / 2)
  }

  private changed() {
    const { field } = this
    this.emit('topChange', { text: field.value, eventCount: ++this.count })
    this.remeasure()
    if (this.isMultiline) this.tellSize()
  }

  /** A tap elsewhere, or the return key, lets an iPhone correct the last word. The app is told of the tap or key first. */
  acceptCorrection() {
    const text = this.field.value.replace(/\bteh$/, 'the')
    if (!isIos || text === this.field.value) return
    this.field.value = text
    const eventCount = ++this.count
    setTimeout(() => this.emit('topChange', { text, eventCount }))
  }

  private tellSize() {
    const { scrollWidth: width, scrollHeight: height } = this.field
    this.emit('topContentSizeChange', { contentSize: { width, height } })
  }

  override update(props: Props, before: Props) {
    super.update(isIos ? props : withOwnPadding(props), before)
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
    this.remeasure()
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

addEventListener('pointerup', () => focused instanceof Field && focused.acceptCorrection(), true)

export class TextArea extends Field {
  protected override get isMultiline() {
    return true
  }
}
