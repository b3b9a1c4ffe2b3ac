import { useState } from 'react'
import { parseRichText } from '@/toolkit/rules/richText'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import type { TextVariant } from '@/toolkit/theme/tokens'
import { Column } from '../layout/Box'
import { ReadMore } from './ReadMore'
import { TextBlocks } from './TextBlocks'

interface Props {
  /** What somebody wrote, with or without tags. */
  html: string
  variant?: TextVariant
  /** Cuts the text after this many lines. */
  lines?: number
  /** Cuts the text after this many visible characters, and offers "Read More" if any were left. */
  limit?: number
  /** A help page, which may have pictures and e-mail links as well. */
  isHelp?: boolean
}

/** Other people's HTML, drawn as native text so that nothing in it can run. */
export function RichText({ html, variant = 'body', lines, limit = Infinity, isHelp }: Props) {
  const [isExpanded, setExpanded] = useState(false)
  const blocks = parseRichText(html, isHelp)
  if (lines) return <TextBlocks blocks={blocks} variant={variant} lines={lines} />

  const short = cutRichText(blocks, limit)
  return (
    <Column gap={8}>
      <TextBlocks blocks={isExpanded ? blocks : short.blocks} variant={variant} />
      {short.isCut && <ReadMore isExpanded={isExpanded} onPress={() => setExpanded(!isExpanded)} />}
    </Column>
  )
}
