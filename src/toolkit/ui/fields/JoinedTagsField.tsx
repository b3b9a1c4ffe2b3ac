import { toast } from '@/core/signals/overlays'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { longestTag, tagRules, tagsOf } from '@/toolkit/rules/tags'
import { TagField, type TagFieldProps } from './TagField'

interface Props extends Omit<TagFieldProps, 'value' | 'onChange' | 'addsAtComma' | 'accepts' | 'maxLength'> {
  /** All tags, joined by commas. */
  value: string
  onChange: (joined: string) => void
}

/** The tags of a listing or post. It says why it doesn't take one more. */
export function JoinedTagsField({ value, onChange, ...field }: Props) {
  const tags = tagsOf(value)
  const accepts = (tag: string) => {
    const refusal = firstFailing(tagRules(tags, tag))
    if (refusal) toast(refusal)
    return !refusal
  }
  return (
    <TagField
      {...field}
      addsAtComma
      maxLength={longestTag}
      accepts={accepts}
      value={tags}
      onChange={(changed) => onChange(changed.join(','))}
    />
  )
}
