import { Fragment, useState } from 'react'
import { Text as PlatformText, StyleSheet, type TextStyle } from 'react-native'
import { openAddress, openWebLink } from '@/toolkit/outside/openLinks'
import type { TextBlock, TextRun } from '@/toolkit/rules/textBlocks'
import { colors, fonts, textVariants, type TextVariant } from '@/toolkit/theme/tokens'
import { Row } from '../layout/Box'
import { AppImage } from '../media/AppImage'
import { pressedByEnter } from './pressedByEnter'
import { Text, type TextProps } from './Text'

interface Props extends Pick<TextProps, 'weight' | 'color'> {
  blocks: TextBlock[]
  variant?: TextVariant
  /**
   * Joins them to one text, and cuts it after this many lines. Such a text stands in a button that leads to the whole: its
   * links answer to a finger, but are no controls of their own, which a button can't hold.
   */
  lines?: number
}

/** Formatted text that has been read already, by `parseRichText`. */
export function TextBlocks({ blocks, variant = 'body', lines, ...ink }: Props) {
  if (lines) {
    return (
      <Text variant={variant} lines={lines} {...ink}>
        {blocks.map((block, index) => (
          <Fragment key={index}>
            {index > 0 && '\n'}
            {block.marker && `${block.marker} `}
            <Runs runs={block.runs} isInButton />
          </Fragment>
        ))}
      </Text>
    )
  }
  return blocks.map((block, index) => <Block key={index} block={block} variant={variant} {...ink} />)
}

function Block({
  block: { kind, marker, isSpaced, picture, runs },
  variant,
  ...ink
}: Pick<Props, 'weight' | 'color'> & { block: TextBlock; variant: TextVariant }) {
  if (picture) return <WholePicture address={picture} />
  const above = isSpaced && { marginTop: textVariants[variant].lineHeight ?? 24 }
  const text = (
    <Text
      variant={kind === 'heading' ? 'heading' : variant}
      {...ink}
      style={[marker ? styles.fill : above, kind === 'quote' && styles.quote]}
    >
      <Runs runs={runs} />
    </Text>
  )
  if (!marker) return text
  return (
    <Row gap={8} align="start" style={above}>
      <Text variant={variant} {...ink} style={styles.marker}>
        {marker}
      </Text>
      {text}
    </Row>
  )
}

/**
 * As wide as it is, if there is room. Phones need its height as well, or a narrow one gets that of a wide one. The first size
 * stays: Android loads a picture again for each size of its place, and rounds what it tells of it.
 */
function WholePicture({ address }: { address: string }) {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 })
  const style = { aspectRatio: width / height || 1.6, maxWidth: width || undefined, maxHeight: height || undefined }
  return <AppImage source={address} onSize={width ? undefined : setSize} style={style} />
}

const open = (link: string) => (/^mailto:/i.test(link) ? openAddress(link) : openWebLink(link))

/** Nested texts inherit the size and font of the outer one. */
const Runs = ({ runs, isInButton }: { runs: TextRun[]; isInButton?: boolean }) =>
  runs.map(({ text, link, ...format }, index) => (
    <PlatformText
      key={index}
      onPress={link ? () => open(link) : undefined}
      {...(link && !isInButton && { accessibilityRole: 'link', ...pressedByEnter })}
      style={[lineOf(format), format.bold && styles.bold, format.italic && styles.italic, link ? styles.link : null]}
    >
      {text}
    </PlatformText>
  ))

function lineOf({ underline, strike }: Pick<TextRun, 'underline' | 'strike'>): TextStyle {
  if (!underline && !strike) return {}
  return {
    textDecorationLine: underline && strike ? 'underline line-through' : underline ? 'underline' : 'line-through',
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  marker: { minWidth: 12 },
  quote: { paddingLeft: 12, borderLeftWidth: 3, borderLeftColor: colors.hairline },
  bold: { fontFamily: fonts.bold },
  italic: { fontStyle: 'italic' },
  link: { color: colors.action },
})
