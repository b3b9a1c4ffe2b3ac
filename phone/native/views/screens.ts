import { phone } from '../phone'
import type { Props, View } from '../View'
import { Box } from './Box'

export class Screen extends Box {
  isShown = false

  protected override create() {
    const element = super.create()
    element.classList.add('screen', 'hidden')
    return element
  }

  override update(props: Props, before: Props) {
    super.update({ ...props, position: 'absolute', inset: 0 }, before)
  }

  show(isShown: boolean) {
    if (isShown === this.isShown) return
    this.isShown = isShown
    this.element.classList.toggle('hidden', !isShown)
    this.emit(isShown ? 'topWillAppear' : 'topWillDisappear')
    setTimeout(() => this.emit(isShown ? 'topAppear' : 'topDisappear'))
  }

  override removed() {
    this.show(false)
    super.removed()
  }
}

const screensOf = (view: View) => view.children.filter((child) => child instanceof Screen)

/** Shows the last of its screens, and what a see-through one lets people see below it. */
export class Stack extends Box {
  override arranged() {
    let isShown = true
    for (const screen of screensOf(this).reverse()) {
      screen.show(isShown)
      isShown &&= /transparent/i.test(screen.props.stackPresentation)
    }
    setTimeout(() => this.emit('topFinishTransitioning'))
  }
}

/** Shows the screens that the app says are active, such as the tab in front. */
export class ScreenSwitch extends Box {
  override arranged() {
    for (const screen of screensOf(this)) screen.show(screen.props.activityState !== 0)
  }
}

/** The system's own bar, which this app does without. */
export class NoBar extends Box {
  override update(props: Props, before: Props) {
    super.update({ ...props, display: 'none' }, before)
  }
}

export class SafeArea extends Box {
  override placed() {
    const tell = () =>
      this.emit('topInsetsChange', {
        insets: phone.safeArea,
        frame: { x: 0, y: 0, width: innerWidth, height: innerHeight },
      })
    setTimeout(tell)
    addEventListener('resize', tell)
  }
}
