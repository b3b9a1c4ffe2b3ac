import { pageAddress } from '../files'
import { colorOf } from '../styles'
import { View, type Props } from '../View'
import { Box } from './Box'

/** `expo-image`, and React Native's own. */
export class Picture extends Box {
  private readonly picture = new Image()

  override placed() {
    const { picture } = this
    if (picture.isConnected) return
    this.element.prepend(picture)
    picture.onload = () => {
      const { src: url, naturalWidth: width, naturalHeight: height } = picture
      this.emit(this.type === 'RCTImageView' ? 'topLoad' : 'onLoad', {
        source: { url, width, height },
        cacheType: 'none',
      })
    }
    picture.onerror = () =>
      this.emit(this.type === 'RCTImageView' ? 'topError' : 'onError', { error: `Could not load ${picture.src}` })
  }

  override update(props: Props, before: Props) {
    super.update(props, before)
    const source = [props.source].flat()[0]?.uri as string | undefined
    if (source !== [before.source].flat()[0]?.uri) {
      if (source) this.picture.src = pageAddress(source)
      else this.picture.removeAttribute('src')
    }
    this.picture.alt = (props.accessible !== false && props.accessibilityLabel) || ''
    this.picture.style.objectFit = props.contentFit ?? props.resizeMode ?? 'cover'
  }
}

const ends = ['butt', 'round', 'square']
const joins = ['miter', 'round', 'bevel']

const brush = (given: { type: number; payload?: unknown } | null | undefined) =>
  given === null ? 'none' : given?.type === 2 ? 'currentColor' : colorOf(given?.payload)

const drawing: Record<string, (props: Props) => unknown> = {
  fill: ({ fill }) => (fill === undefined ? undefined : brush(fill)),
  stroke: ({ stroke }) => (stroke === undefined ? undefined : brush(stroke)),
  'stroke-width': ({ strokeWidth }) => strokeWidth,
  'stroke-linecap': ({ strokeLinecap }) => ends[strokeLinecap],
  'stroke-linejoin': ({ strokeLinejoin }) => joins[strokeLinejoin],
  'fill-rule': ({ fillRule }) => (fillRule === 0 ? 'evenodd' : undefined),
  opacity: ({ opacity }) => opacity,
  transform: ({ matrix }) => matrix && `matrix(${matrix.join(' ')})`,
  ...Object.fromEntries(
    ['d', 'x', 'y', 'width', 'height', 'cx', 'cy', 'r', 'rx', 'ry', 'x1', 'y1', 'x2', 'y2'].map((name) => [
      name,
      (props: Props) => props[name],
    ]),
  ),
}

const shapes: Record<string, string> = { RNSVGGroup: 'g', RNSVGDefs: 'defs' }

/** A part of a drawing. */
export class Shape extends View {
  protected override create() {
    const name = shapes[this.type] ?? this.type.replace('RNSVG', '').toLowerCase()
    return document.createElementNS('http://www.w3.org/2000/svg', name) as Element as HTMLElement
  }
  override update(props: Props) {
    this.props = props
    for (const [name, read] of Object.entries(drawing)) {
      const value = read(props)
      if (value === undefined || value === null) this.element.removeAttribute(name)
      else this.element.setAttribute(name, String(value))
    }
  }
}

export class Drawing extends Box {
  private readonly drawing = document.createElementNS('http://www.w3.org/2000/svg', 'svg')
  override get content() {
    return this.drawing
  }
  override update(props: Props, before: Props) {
    super.update(props, before)
    const { minX, minY, vbWidth, vbHeight, color } = props
    if (!this.drawing.isConnected) this.element.append(this.drawing)
    this.drawing.setAttribute('width', '100%')
    this.drawing.setAttribute('height', '100%')
    if (vbWidth) this.drawing.setAttribute('viewBox', `${minX} ${minY} ${vbWidth} ${vbHeight}`)
    this.drawing.style.color = colorOf(color) ?? ''
  }
}
