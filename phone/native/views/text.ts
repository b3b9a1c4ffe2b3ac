import type { Size } from '../layout'
import { View, type Props } from '../View'
import { Box } from './Box'

/** Where texts are measured, out of sight. */
const ruler = document.createElement('div')
ruler.className = 'ruler'
document.body.append(ruler)

const sizes = new Map<string, Size>()

/** The room that an element's text takes, in lines no longer than that. One that needs several is as wide as it may be. */
export function sizeOf(element: HTMLElement, css: object, most: number) {
  const key = JSON.stringify([most, css, element.innerHTML])
  const known = sizes.get(key)
  if (known) return known
  const copy = element.cloneNode(true) as HTMLElement
  // An empty text is as high as one line.
  if (!copy.innerHTML) copy.append('\u200B')
  copy.style.maxWidth = `${most}px`
  ruler.append(copy)
  const { width, height } = copy.getBoundingClientRect()
  copy.remove()
  const size = { width, height }
  sizes.set(key, size)
  return size
}

/** A paragraph. What stands in it flows with its letters. */
export class Paragraph extends Box {
  /** The links in it are told on their own. */
  protected override get speaksForAll() {
    return false
  }
  protected override create() {
    const element = super.create()
    element.classList.add('text')
    element.dir = 'auto'
    return element
  }
  protected override measure(most: number) {
    return sizeOf(this.element, [this.css, this.props.numberOfLines], most)
  }
  override update(props: Props, before: Props) {
    super.update(props, before)
    const { style } = this.element
    const lines = props.numberOfLines > 0 ? String(props.numberOfLines) : ''
    style.webkitLineClamp = lines
    // Phones cut a line at its last letter that fits, the page after a whole word.
    style.wordBreak = lines === '1' ? 'break-all' : ''
    this.element.classList.toggle('clamped', lines !== '')
    this.remeasure()
  }
  override arranged() {
    this.remeasure()
  }
}

/** A part of a paragraph with letters of its own kind. */
export class Span extends View {
  protected override get isReached() {
    return true
  }
  protected override create() {
    return document.createElement('span')
  }
  override update(props: Props, before: Props) {
    super.update({ maxFontSizeMultiplier: this.parent?.props.maxFontSizeMultiplier, ...props }, before)
  }
}

/** The letters themselves. They are no element of their own, so that a text is found in its paragraph. */
export class Letters extends View {
  protected override create() {
    return document.createTextNode('') as Node as HTMLElement
  }
  override update(props: Props) {
    this.props = props
    this.element.textContent = props.text ?? ''
  }
}
