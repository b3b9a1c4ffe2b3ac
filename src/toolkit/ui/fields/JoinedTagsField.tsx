import { longestTag, tagRules, tagsOf } from '@/toolkit/rules/tags'
import { TagField, type TagFieldProps } from './TagField'

interface Props extends Omit<TagFieldProps, 'value' | 'onChange' | 'addsAtComma' | 'rules' | 'maxLength'> {
  /** All tags, joined by commas. */
  value: string
  onChange: (joined: string) => void
}

/** The tags of a listing or post. It says why it doesn't take one more. */
export const JoinedTagsField = ({ value, onChange, ...field }: Props) => (
  <TagField
    {...field}
    addsAtComma
    maxLength={longestTag}
    rules={tagRules}
    value={tagsOf(value)}
    onChange={(changed) => onChange(changed.join(','))}
  />
)
