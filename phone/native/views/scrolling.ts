import { isIos } from '../system'
import { isHeld, listRests } from '../touches'
import type { Props, View } from '../View'
import { Box } from './Box'

const scrollers = new Set<Scroller>()
/** Lets what is drawn move no list that keeps its place. */
export function keepingPlaces(draw: () => void) {
  scrollers.forEach((scroller) => scroller.findAnchor())
  draw()
  scrollers.forEach((scroller) => scroller.followAnchor())
}

/** Android gives a list no finger beyond one of the views around it. */
function reaches({ parent }: View, finger: Touch): boolean {
  if (!parent?.parent || parent.type === 'ModalHostView') return true
  const { left, top, right, bottom } = parent.element.getBoundingClientRect()
  const { clientX: x, clientY: y } = finger
  return x >= left && x <= right && y >= top && y <= bottom && reaches(parent, finger)
}

/** A view that scrolls. Android has two kinds, by direction. */
export class Scroller extends Box {
  private isTouched = false
  private isMoving = false
  /** What jumps, as when a flow looks for a button, rolls no further. */
  private rolls = false
  private lastWord = 0

  protected override create() {
    const element = super.create()
    element.classList.add('scroller')
    // So that keys could scroll it, which the rules for pages ask for.
    element.tabIndex = 0
    element.addEventListener('scroll', () => this.moved())
    element.addEventListener('scrollend', () => {
      this.isMoving = false
      if (!this.rolls) return
      this.rolls = false
      this.tell('topMomentumScrollEnd')
      listRests()
    })
    element.addEventListener('wheel', (event) => this.turned(event))
    element.addEventListener('touchstart', ({ touches }) => this.touched(touches[0]!), { passive: true })
    element.addEventListener('touchmove', (event) => event.cancelable && this.isOutOfReach && event.preventDefault(), {
      passive: false,
    })
    for (const end of ['touchend', 'touchcancel'])
      element.addEventListener(end, () => {
        if (this.isMoving) this.tell('topScrollEndDrag')
        this.isTouched = false
      })
    return element
  }

  private isOutOfReach = false

  private touched(finger: Touch) {
    this.isTouched = true
    this.isOutOfReach = !isIos && !reaches(this, finger)
  }

  /** The page turns the wheel of a list that stands on its head the wrong way. */
  private turned(event: WheelEvent) {
    this.rolls = true
    if (new DOMMatrix(getComputedStyle(this.element).transform).d > 0) return
    event.preventDefault()
    this.element.scrollBy(0, -event.deltaY)
  }

  private moved() {
    // The page may have scrolled to what a flow presses now.
    if (isHeld(this.element)) return void setTimeout(() => this.moved(), 20)
    if (!this.isMoving && this.isTouched) this.tell('topScrollBeginDrag')
    this.isMoving = true
    this.rolls ||= this.isTouched
    // What comes too soon after the last word is never told, not even where the list comes to rest.
    const { scrollEventThrottle: pause = 0 } = this.props
    if (pause >= Math.max(17, performance.now() - this.lastWord)) return
    this.lastWord = performance.now()
    this.tell('topScroll')
  }

  private tell(type: string) {
    const { scrollLeft: x, scrollTop: y, scrollWidth, scrollHeight, clientWidth, clientHeight } = this.element
    this.emit(type, {
      contentOffset: { x, y },
      contentSize: { width: scrollWidth, height: scrollHeight - this.endRoom },
      layoutMeasurement: { width: clientWidth, height: clientHeight },
      contentInset: { top: 0, left: 0, bottom: isIos ? this.endRoom : 0, right: 0 },
      zoomScale: 1,
      // Takes no touch from what lies in it, unless an iPhone's finger moves it.
      responderIgnoreScroll: !isIos || !this.isTouched,
    })
  }

  private endRoom = 0
  /** Lets people scroll so much further than to the end. */
  leaveAtEnd(room = 0) {
    this.endRoom = room
    this.element.style.setProperty('--end', `${room}px`)
  }

  private get isSideways() {
    return this.props.flexDirection === 'row'
  }

  override update(props: Props, before: Props) {
    super.update(props, before)
    const { style } = this.element
    const overflow = props.scrollEnabled === false ? 'hidden' : 'auto'
    style.overflow = this.isSideways ? `${overflow} hidden` : `hidden ${overflow}`
    style.scrollSnapType = props.pagingEnabled ? (this.isSideways ? 'x mandatory' : 'y mandatory') : ''
    this.element.classList.toggle('paging', !!props.pagingEnabled)
    this.element.classList.toggle('sideways', this.isSideways)
    if (isIos) this.leaveAtEnd(props.contentInset?.bottom)
    const { x = 0, y = 0 } = props.contentOffset ?? {}
    if (props.contentOffset && !before.contentOffset) queueMicrotask(() => this.element.scrollTo(x, y))
  }

  private anchor: View | null = null
  private anchorTop = 0

  /** `maintainVisibleContentPosition`: the first child in sight stays where it is. */
  findAnchor() {
    const { maintainVisibleContentPosition: keeps } = this.props
    if (!keeps) return
    const rows = this.children.at(-1)!.children.slice(keeps.minIndexForVisible)
    const isSeen = (row: View) => row.box.y + row.box.height > this.element.scrollTop
    this.anchor = rows.find(isSeen) ?? rows.at(-1) ?? null
    this.anchorTop = this.anchor?.box.y ?? 0
  }

  followAnchor() {
    const { maintainVisibleContentPosition: keeps } = this.props
    // Android begins anew each time. An iPhone goes on from the anchor that it had before.
    if (!keeps && !isIos) this.anchor = null
    if (!keeps || !this.anchor?.element.isConnected) return
    const moved = this.anchor.box.y - this.anchorTop
    if (Math.abs(moved) < 0.5) return
    const { scrollTop } = this.element
    this.element.scrollTop = scrollTop + moved
    if (scrollTop <= keeps.autoscrollToTopThreshold) this.element.scrollTo({ top: 0, behavior: 'smooth' })
  }

  override placed() {
    scrollers.add(this)
  }
  override removed() {
    super.removed()
    scrollers.delete(this)
  }

  override command(name: string, [x, y, animated]: [number, number, boolean]) {
    const to = (left: number, top: number, isSmooth: boolean) => {
      this.rolls = isSmooth
      // In a page, each letter that is typed ends what glides.
      const glides = isSmooth && !this.element.contains(document.activeElement)
      this.element.scrollTo({ left, top, behavior: glides ? 'smooth' : 'instant' })
    }
    if (name === 'scrollTo') to(x, y, animated)
    if (name === 'scrollToEnd') {
      const { scrollWidth, scrollHeight } = this.element
      to(this.isSideways ? scrollWidth : 0, this.isSideways ? 0 : scrollHeight, Boolean(x))
    }
  }
}

/** Android's way to what the keyboard covers, around the view that scrolls. */
export class EndRoom extends Box {
  override update(props: Props, before: Props) {
    super.update(props, before)
    this.leave()
  }
  override arranged() {
    this.leave()
  }
  private leave() {
    // A pull to refresh may stand between them.
    let [inner] = this.children
    while (inner && !(inner instanceof Scroller)) inner = inner.children[0]
    if (!isIos) inner?.leaveAtEnd(this.props.contentInsetBottom)
  }
}

/** How far a finger pulls a list down until it loads again. */
const enough = 90
/** As high as an iPhone's sign that something loads. */
const signHeight = 60

/** iOS puts it into the scroller, Android around it. */
export class PullToRefresh extends Box {
  private readonly listen = new AbortController()
  private from: number | null = null
  private isRefreshing = false

  private get scroller() {
    return isIos ? this.element.closest('.scroller') : this.element.querySelector('.scroller')
  }

  override placed() {
    const { signal } = this.listen
    const on = (type: 'touchstart' | 'touchmove' | 'touchend', listener: (y: number) => void) =>
      (isIos ? this.scroller! : this.element).addEventListener(
        type,
        (event) => listener((event as TouchEvent).changedTouches[0]!.pageY),
        { signal, passive: true },
      )
    on('touchstart', (y) => void (this.from = (this.scroller?.scrollTop ?? 0) <= 0 ? y : null))
    on('touchmove', (y) => {
      if (this.from === null || y - this.from < enough || this.isRefreshing || this.props.enabled === false) return
      this.from = null
      this.isRefreshing = true
      this.emit('topRefresh')
    })
    on('touchend', () => void (this.from = null))
  }

  override update(props: Props, before: Props) {
    super.update(props, before)
    if (props.refreshing !== before.refreshing) this.refresh(props.refreshing)
  }

  override command(_setNativeRefreshing: string, [isRefreshing]: [boolean]) {
    this.refresh(isRefreshing)
  }

  /** Without a pull, an iPhone moves the list to make room for its sign, wherever that stands. This also ends what glides. */
  private refresh(isRefreshing = false) {
    if (isIos && isRefreshing && !this.isRefreshing) this.scroller?.scrollBy({ top: -signHeight, behavior: 'instant' })
    this.isRefreshing = isRefreshing
  }

  override removed() {
    super.removed()
    this.listen.abort()
  }
}
