import { isIos } from '../system'
import type { Props } from '../View'
import { Box } from './Box'
import { giveFocus, loseFocus, takeFocus } from './fields'
import { sizeOf } from './text'

/** The formats that the app offers, with the page's own ways to switch them. */
const formats = {
  bold: 'bold',
  italic: 'italic',
  underline: 'underline',
  unorderedList: 'insertUnorderedList',
  orderedList: 'insertOrderedList',
}

const isBlock = (node: Node) => /^(P|DIV|UL|OL|LI)$/.test(node.nodeName)
const isInline = (node: Node) => /^(B|I|U)$/.test(node.nodeName)
const isUnseen = (node: Node) => /^(SCRIPT|STYLE|TITLE|HEAD|#comment)$/.test(node.nodeName)

const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;')

function inlineHtml(node: Node): string {
  if (node.nodeName === '#text') return escaped(node.textContent!)
  const inner = [...node.childNodes].map(inlineHtml).join('')
  const tag = node.nodeName.toLowerCase()
  return isInline(node) && inner ? `<${tag}>${inner}</${tag}>` : inner
}

/** Each paragraph and list on lines of its own, as `react-native-enriched-html` writes them on both systems. */
function linesOf(parent: Node): string[] {
  const lines: string[] = []
  const paragraph = parent.nodeName === 'LI' ? 'li' : 'p'
  let open: string | null = null
  const close = () => {
    if (open !== null) lines.push(open || paragraph === 'li' ? `<${paragraph}>${open}</${paragraph}>` : '<br>')
    open = null
  }
  for (const node of parent.childNodes) {
    if (isUnseen(node)) continue
    if (!isBlock(node)) open = (open ?? '') + inlineHtml(node)
    if (node.nodeName === 'BR' || isBlock(node)) close()
    if (!isBlock(node)) continue
    const inner = linesOf(node)
    const list = /^[UO]L$/.test(node.nodeName) && node.nodeName.toLowerCase()
    lines.push(...(list ? [`<${list}>`, ...inner, `</${list}>`] : inner))
  }
  close()
  return lines
}

/** Only what the phone knows gets in. */
const read = (html: string) =>
  linesOf(new DOMParser().parseFromString(html.replace(/>\s*\n\s*</g, '><'), 'text/html').body)

document.execCommand('defaultParagraphSeparator', false, 'p')

/** The text field of `react-native-enriched-html`. */
export class Editor extends Box {
  private emitted = ''

  protected override create() {
    const element = super.create()
    element.classList.add('field', 'editor')
    element.contentEditable = 'true'
    element.addEventListener('beforeinput', (event) => {
      // Phones know no keys for that.
      if (event.inputType.startsWith('format')) event.preventDefault()
    })
    element.addEventListener('input', () => this.changed())
    element.addEventListener('paste', (event) => {
      event.preventDefault()
      const html = event.clipboardData!.getData('text/html')
      if (html) document.execCommand('insertHTML', false, read(html).join(''))
      else document.execCommand('insertText', false, event.clipboardData!.getData('text/plain'))
    })
    element.addEventListener('focus', () => {
      takeFocus(this)
      this.emit('topInputFocus')
    })
    element.addEventListener('blur', () => {
      this.emit('topInputBlur')
      loseFocus(this)
    })
    document.addEventListener('selectionchange', this.tellFormats)
    return element
  }

  protected override measure(most: number) {
    return sizeOf(this.element, this.css, most)
  }

  override removed() {
    super.removed()
    document.removeEventListener('selectionchange', this.tellFormats)
  }

  /** Where the cursor was. A new text has it at its end. */
  private cursor: Range | null = null

  private focus() {
    const selection = getSelection()!
    const { cursor } = this
    giveFocus(this.element)
    if (cursor)
      selection.setBaseAndExtent(cursor.startContainer, cursor.startOffset, cursor.endContainer, cursor.endOffset)
    else {
      selection.selectAllChildren(this.element)
      selection.collapseToEnd()
    }
  }

  private readonly tellFormats = () => {
    if (document.activeElement !== this.element) return
    this.cursor = getSelection()!.getRangeAt(0)
    const active = Object.entries(formats).map(([name, command]) => [
      name,
      { isActive: document.queryCommandState(command) },
    ])
    this.emit('topChangeState', Object.fromEntries(active))
  }

  private changed() {
    this.remeasure()
    const lines = linesOf(this.element)
    this.element.classList.toggle('empty', !this.element.textContent && lines.length < 2)
    const value = `<html>\n${lines.join('\n')}\n</html>`
    if (value !== this.emitted) this.emit('topChangeHtml', { value: (this.emitted = value) })
  }

  private write(html: string) {
    // iPhones read no others.
    const known = isIos ? html.replace(/&(?!(amp|lt|gt);)/g, '&amp;') : html
    this.element.innerHTML = read(known).join('').replace(/<br>/g, '<p><br></p>') || '<p><br></p>'
    this.cursor = null
    this.changed()
  }

  override update(props: Props, before: Props) {
    // A page tells by itself what has been typed.
    super.update({ ...props, accessible: true, accessibilityRole: 'textbox', accessibilityValue: null }, before)
    this.element.dataset.placeholder = props.placeholder ?? ''
    if (props.defaultValue !== before.defaultValue || !this.element.firstChild) this.write(props.defaultValue ?? '')
  }

  override placed() {
    if (this.props.autoFocus) setTimeout(() => this.focus())
  }

  override command(name: string, [value]: [string]) {
    if (name === 'focus') this.focus()
    if (name === 'blur') this.element.blur()
    if (name === 'setValue') this.write(value)
    const format = Object.keys(formats).find((one) => name.toLowerCase() === `toggle${one.toLowerCase()}`)
    if (!format) return
    document.execCommand(formats[format as keyof typeof formats])
    this.tellFormats()
  }
}
