import { longestTag, tagRules } from '@/toolkit/rules/tags'
import { TagField, type TagFieldProps } from './TagField'

type Props = Omit<TagFieldProps, 'addsAtComma' | 'rules' | 'maxLength'>

/** The tags of a listing or post, which are stored joined by commas. It says why it doesn't take one more. */
export const LimitedTagField = (props: Props) => (
  <TagField {...props} addsAtComma maxLength={longestTag} rules={tagRules} />
)
