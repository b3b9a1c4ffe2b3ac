import { useState } from 'react'
import { Chip } from '../choices/Chip'
import { Column, Row } from '../layout/Box'
import type { FieldNotes } from './Field'
import { TextField } from './TextField'

interface Props extends FieldNotes {
  label: string
  value: readonly string[]
  onChange: (tags: string[]) => void
}

/** Keywords without spaces, each added with the return key. */
export function TagField({ label, value: tags, onChange, ...notes }: Props) {
  const [typed, setTyped] = useState('')

  const add = () => {
    const tag = typed.replace(/\s/g, '')
    if (tag) onChange([...tags, tag])
    setTyped('')
  }

  return (
    <Column gap={8}>
      <TextField
        {...notes}
        label={label}
        value={typed}
        onChange={setTyped}
        onSubmit={add}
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
