import createReactDOMStyle from 'react-native-web/dist/exports/StyleSheet/compiler/createReactDOMStyle'
import preprocess from 'react-native-web/dist/exports/StyleSheet/preprocess'
import { isPlace } from './layout'
import { phone } from './phone'
import { isIos } from './system'
import type { Props } from './View'

/** React Native hands colours over as numbers: alpha, red, green, blue. */
export function colorOf(color: unknown) {
  if (typeof color !== 'number') return color as string | undefined
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((shift) => (color >>> shift) & 255) as [
    number,
    number,
    number,
    number,
  ]
  return `rgba(${red}, ${green}, ${blue}, ${+(alpha / 255).toFixed(3)})`
}

/** What isn't a property of the page's styles would only cost time there. */
const isStyle = (name: string) =>
  !isPlace(name) &&
  (name in document.documentElement.style ||
    /^(padding|border|shadow|textShadow|transform|fontVariant|writingDirection)/.test(name))

const known = new Map<string, boolean>()
function knows(name: string) {
  if (!known.has(name)) known.set(name, isStyle(name))
  return known.get(name)
}

/** Letters grow as people want, within the app's limit. Android limits them alone, and no lines (`TextAttributeProps.kt`). */
function enlarge(style: Props, { allowFontScaling = true, maxFontSizeMultiplier: most }: Props) {
  if (!allowFontScaling) return
  const letters = most >= 1 ? Math.min(most, phone.fontScale) : phone.fontScale
  if (style.fontSize) style.fontSize *= letters
  if (style.lineHeight) style.lineHeight *= isIos ? letters : phone.fontScale
}

const farBelow = 9e5

/** The page's style for a view, whose properties hold its own among others. */
export function styleOf(props: Props): Record<string, string> {
  const style: Props = {}
  for (const name in props) {
    if (props[name] === null || !knows(name)) continue
    style[name] = /color$/i.test(name) ? colorOf(props[name]) : props[name]
  }
  enlarge(style, props)
  if (Array.isArray(style.boxShadow))
    style.boxShadow = style.boxShadow.map((shadow: Props) => ({ ...shadow, color: colorOf(shadow.color) }))
  // Lists have an anchor far below their rows. A phone scrolls no further for it.
  if (props.top > farBelow) style.display = 'none'
  // What a phone cuts off can't be scrolled, not even by a flow that looks for something there.
  if (style.overflow === 'hidden') style.overflow = 'clip'
  return createReactDOMStyle(preprocess(style), true)
}
