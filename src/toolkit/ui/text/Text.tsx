import { Children } from 'react'
import { Platform, Text as PlatformText, type TextProps as PlatformTextProps, type TextStyle } from 'react-native'
import { colors, fonts, largestInRow, textVariants, type Color, type TextVariant } from '@/toolkit/theme/tokens'
import { pressedByEnter } from './pressedByEnter'
import { useSpoken } from './useSpoken'

export interface TextProps extends PlatformTextProps {
  variant?: TextVariant
  color?: Color
  weight?: keyof typeof fonts
  align?: TextStyle['textAlign']
  /** Cuts the text after this many lines. With a phone's large letters, it then grows by `largestInRow` at most. */
  lines?: number
}

/** The two largest sizes name a screen. Smaller headings name its sections, dialogs and sheets. */
const headingLevel = (variant: TextVariant) => (variant === 'display' || variant === 'header' ? 1 : 2)

/** Phones have no alerts, and no live texts. */
function Spoken({ role, children }: TextProps) {
  useSpoken(Children.toArray(children).join(''), role === 'alert')
  return null
}

/** An alert is said by screen readers, and a text with `aria-live` when it changes. */
export function Text({ variant = 'body', color = 'text', weight, align, lines, style, ...rest }: TextProps) {
  const { maxFontSizeMultiplier: largest = lines || variant === 'label' ? largestInRow : undefined } = rest
  const isSpoken = Platform.OS !== 'web' && (rest.role === 'alert' || rest['aria-live'])
  const text = (
    <PlatformText
      numberOfLines={lines}
      maxFontSizeMultiplier={largest}
      {...(rest.accessibilityRole === 'header' && { 'aria-level': headingLevel(variant) })}
      {...(rest.onPress && pressedByEnter)}
      {...rest}
      style={[
        textVariants[variant],
        { color: colors[color], textAlign: align },
        weight && { fontFamily: fonts[weight] },
        // In browsers, it would otherwise stay as wide as its longest word, over what stands beside it.
        lines !== undefined && { minWidth: 0 },
        style,
      ]}
    />
  )
  if (!isSpoken) return text
  return (
    <>
      {text}
      <Spoken {...rest} />
    </>
  )
}
