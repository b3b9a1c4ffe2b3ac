import { listenToLayout } from '../layout'
import { View, type Props } from '../View'

/** The base of all others: it tells where it stands. */
export class Box extends View {
  override update(props: Props, before: Props) {
    super.update(props, before)
    listenToLayout(this, !!props.onLayout)
  }
  override removed() {
    listenToLayout(this, false)
  }
}
