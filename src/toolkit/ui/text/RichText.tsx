import { Fragment } from 'react'
import { Text as PlatformText, StyleSheet, type TextStyle } from 'react-native'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { parseRichText, type TextBlock, type TextRun } from '@/toolkit/rules/richText'
import { colors, fonts, type TextVariant } from '@/toolkit/theme/tokens'
import { Column, Row } from '../layout/Box'
import { pressedByEnter } from './pressedByEnter'
import { Text } from './Text'

interface Props {
  /** What somebody wrote, with or without tags. */
  html: string
  variant?: TextVariant
  /** Cuts the text after this many lines. */
  lines?: number
}

/** Other people's HTML, drawn as native text so that nothing in it can run. */
export function RichText({ html, variant = 'body', lines }: Props) {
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
  return (
    <Column gap={8}>
      {blocks.map((block, index) => (
        <Block key={index} block={block} variant={variant} />
      ))}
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
  marker: { minWidth: 12 },
  quote: { paddingLeft: 12, borderLeftWidth: 3, borderLeftColor: colors.hairline },
  bold: { fontFamily: fonts.bold },
  italic: { fontStyle: 'italic' },
  link: { color: colors.action },
})
