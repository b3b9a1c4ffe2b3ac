import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { firstFailing, type Rule } from '@/toolkit/rules/firstFailing'
import { Chip } from '../choices/Chip'
import { Column, Row } from '../layout/Box'
import type { FieldBoxProps } from './FieldBox'
import { TextField } from './TextField'

export interface TagFieldProps extends Omit<FieldBoxProps, 'right'> {
  value: readonly string[]
  onChange: (tags: string[]) => void
  /** A comma adds what stands before it, inner spaces included. For tags that are kept joined by commas. */
  addsAtComma?: boolean
  /** The return key leaves the spaces inside a tag, too. */
  keepsSpaces?: boolean
  /** A new tag leads the others. */
  newestFirst?: boolean
  /** Whether one more tag can be added to those that are there. */
  rules?: (tags: readonly string[], tag: string) => readonly Rule[]
  /** Of one tag. */
  maxLength?: number
}

/**
 * Keywords, each added with the return key. By default that takes their spaces out. The one that is being typed is in
 * `value` already, so that it counts for whoever goes on without that key.
 */
export function TagField({
  value,
  onChange,
  addsAtComma,
  keepsSpaces,
  newestFirst,
  rules = () => [],
  ...box
}: TagFieldProps) {
  const [typed, setTyped] = useState('')
  /** The tag of what is being typed. Empty if there is none, or none that the rules allow. */
  const [unfinished, setUnfinished] = useState('')
  const place = newestFirst ? 0 : value.length - 1
  const isInValue = unfinished !== '' && value[place] === unfinished
  const tags = isInValue ? value.filter((_, at) => at !== place) : value

  const put = (others: readonly string[], tag: string) =>
    onChange(!tag ? [...others] : newestFirst ? [tag, ...others] : [...others, tag])

  /** Leaves `text` in the box, and says why its `tag` can't be added. */
  const enter = (tag: string, text: string, others = tags) => {
    const refusal = tag ? firstFailing(rules(others, tag)) : undefined
    const added = refusal ? '' : tag
    put(others, added)
    setTyped(text)
    setUnfinished(text && added)
    return refusal
  }
  const add = (tag: string) => {
    const refusal = enter(tag, '')
    if (refusal) toast(refusal)
  }
  const tagOf = (text: string) => (keepsSpaces ? text.trim() : text.replace(/\s/g, ''))
  const type = (text: string) => {
    const comma = addsAtComma ? text.indexOf(',') : -1
    if (comma < 0) enter(tagOf(text), text)
    else add(text.slice(0, comma).trim())
  }

  // Whoever goes on without the return key would not hear that it doesn't count.
  const refusal = typed && !unfinished && tagOf(typed) ? firstFailing(rules(tags, tagOf(typed))) : undefined

  return (
    <Column gap={8}>
      <TextField
        {...box}
        error={refusal ?? box.error}
        value={typed}
        onChange={type}
        onSubmit={() => add(tagOf(typed))}
        blurOnSubmit={false}
        autoCapitalize="none"
      />
      {tags.length > 0 && (
        <Row wrap gap={8}>
          {tags.map((tag, index) => (
            <Chip
              key={index}
              kind="tag"
              label={tag}
              onRemove={() =>
                enter(
                  tagOf(typed),
                  typed,
                  tags.filter((_, at) => at !== index),
                )
              }
            />
          ))}
        </Row>
      )}
    </Column>
  )
}
