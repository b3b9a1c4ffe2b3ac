import { colorOf } from '../styles'
import type { Props } from '../View'
import { Box } from './Box'

/** React Native's `ActivityIndicator`. */
export class Spinner extends Box {
  protected override create() {
    const element = super.create()
    element.classList.add('spinner')
    return element
  }
  override update(props: Props, before: Props) {
    super.update(props, before)
    this.element.classList.toggle('still', props.animating === false)
    this.element.style.color = colorOf(props.color) ?? 'gray'
  }
}
