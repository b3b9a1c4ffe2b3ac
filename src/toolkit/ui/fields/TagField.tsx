import { useState } from 'react'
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
  /** Asked before a tag is added. It tells its own refusal. */
  accepts?: (tag: string) => boolean
  /** Of one tag. */
  maxLength?: number
}

/** Keywords, each added with the return key. By default that takes their spaces out. */
export function TagField({ value: tags, onChange, addsAtComma, keepsSpaces, accepts, ...box }: TagFieldProps) {
  const [typed, setTyped] = useState('')

  const add = (tag: string) => {
    if (tag && (!accepts || accepts(tag))) onChange([...tags, tag])
    setTyped('')
  }
  const type = (text: string) => {
    const comma = addsAtComma ? text.indexOf(',') : -1
    if (comma < 0) setTyped(text)
    else add(text.slice(0, comma).trim())
  }

  return (
    <Column gap={8}>
      <TextField
        {...box}
        value={typed}
        onChange={type}
        onSubmit={() => add(keepsSpaces ? typed.trim() : typed.replace(/\s/g, ''))}
        blurOnSubmit={false}
        autoCapitalize="none"
      />
      {tags.length > 0 && (
        <Row wrap gap={8}>
          {tags.map((tag, index) => (
            <Chip key={index} kind="tag" label={tag} onRemove={() => onChange(tags.filter((_, at) => at !== index))} />
          ))}
        </Row>
      )}
    </Column>
  )
}
