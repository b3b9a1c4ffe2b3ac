import { Fragment, useState } from 'react'
import { Text as PlatformText, StyleSheet, type TextStyle } from 'react-native'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { cutRichText, parseRichText, type TextBlock, type TextRun } from '@/toolkit/rules/richText'
import { colors, fonts, type TextVariant } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { Column, Row } from '../layout/Box'
import { pressedByEnter } from './pressedByEnter'
import { Text } from './Text'

interface Props {
  /** What somebody wrote, with or without tags. */
  html: string
  variant?: TextVariant
  /** Cuts the text after this many lines. */
  lines?: number
  /** Cuts the text after this many visible characters, and offers "Read More" if any were left. */
  limit?: number
  /** "Read More" leads elsewhere, as on a card, instead of opening the text in its place. */
  onReadMore?: () => void
}

/** Other people's HTML, drawn as native text so that nothing in it can run. */
export function RichText({ html, variant = 'body', lines, limit = Infinity, onReadMore }: Props) {
  const [isExpanded, setExpanded] = useState(false)
  const blocks = parseRichText(html)
  if (lines) {
    return (
      <Text variant={variant} lines={lines}>
        {blocks.map((block, index) => (
          <Fragment key={index}>
            {index > 0 && '\n'}
            {block.marker && `${block.marker} `}
            <Runs runs={block.runs} />
          </Fragment>
        ))}
      </Text>
    )
  }
  const short = cutRichText(blocks, limit)
  return (
    <Column gap={8}>
      {(isExpanded ? blocks : short.blocks).map((block, index) => (
        <Block key={index} block={block} variant={variant} />
      ))}
      {short.isCut && (
        <Touch onPress={onReadMore ?? (() => setExpanded(!isExpanded))} hitSlop={12} style={styles.more}>
          <Text variant="title" color="action">
            {isExpanded ? 'Read Less' : 'Read More'}
          </Text>
        </Touch>
      )}
    </Column>
  )
}

function Block({ block: { kind, marker, runs }, variant }: { block: TextBlock; variant: TextVariant }) {
  const text = (
    <Text
      variant={kind === 'heading' ? 'heading' : variant}
      style={[marker ? styles.fill : kind === 'quote' && styles.quote]}
    >
      <Runs runs={runs} />
    </Text>
  )
  if (!marker) return text
  return (
    <Row gap={8} align="start">
      <Text variant={variant} style={styles.marker}>
        {marker}
      </Text>
      {text}
    </Row>
  )
}

/** Nested texts inherit the size and font of the outer one. */
const Runs = ({ runs }: { runs: TextRun[] }) =>
  runs.map(({ text, link, ...format }, index) => (
    <PlatformText
      key={index}
      accessibilityRole={link ? 'link' : undefined}
      onPress={link ? () => openWebLink(link) : undefined}
      {...(link ? pressedByEnter : null)}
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
  more: { alignSelf: 'flex-start' },
  marker: { minWidth: 12 },
  quote: { paddingLeft: 12, borderLeftWidth: 3, borderLeftColor: colors.hairline },
  bold: { fontFamily: fonts.bold },
  italic: { fontStyle: 'italic' },
  link: { color: colors.action },
})
