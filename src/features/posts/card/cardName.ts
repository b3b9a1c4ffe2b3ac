import { plainLightText } from '@/toolkit/rules/lightText'
import { beginningOf } from '@/toolkit/rules/shortForms'
import type { Post } from '../types'

/** What screen readers call a card, since each has the same buttons. */
export const cardName = ({ title, caption, author }: Pick<Post, 'title' | 'caption' | 'author'>) =>
  beginningOf(plainLightText(title) || plainLightText(caption) || author.first_name, 60)
