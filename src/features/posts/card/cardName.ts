import { plainText } from '@/toolkit/rules/richText'
import { beginningOf } from '@/toolkit/rules/shortForms'
import type { Post } from '../types'

/** What screen readers call a card, since each has the same buttons. */
export const cardName = ({ title, caption, author }: Pick<Post, 'title' | 'caption' | 'author'>) =>
  beginningOf(plainText(title) || plainText(caption) || author.first_name, 60)
