import { useState } from 'react'
import { Text, type TextProps } from './Text'

interface Props extends Omit<TextProps, 'children' | 'lines'> {
  text: string
  /** How many characters show at first. */
  limit?: number
}

/** A long text that starts short, with a link at its end that opens and closes it. */
export function ExpandableText({ text, limit = 200, ...rest }: Props) {
  const [isExpanded, setExpanded] = useState(false)
  const letters = [...text]
  if (letters.length <= limit) return <Text {...rest}>{text}</Text>
  return (
    <Text {...rest}>
      {isExpanded ? text : letters.slice(0, limit).join('').trimEnd()}{' '}
      <Text
        variant={rest.variant}
        weight="semiBold"
        color="action"
        role="link"
        onPress={() => setExpanded(!isExpanded)}
      >
        {isExpanded ? 'Read Less' : 'Read More...'}
      </Text>
    </Text>
  )
}
