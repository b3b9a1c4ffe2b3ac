import { View, type Props } from '../View'
import { Box } from './Box'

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
  override update(props: Props, before: Props) {
    super.update(props, before)
    const { style } = this.element
    const lines = props.numberOfLines > 0 ? String(props.numberOfLines) : ''
    style.webkitLineClamp = lines
    this.element.classList.toggle('clamped', lines !== '')
  }
}

/** A part of a paragraph with letters of its own kind. */
export class Span extends View {
  protected override create() {
    return document.createElement('span')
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
