import { plainLightText } from '@/toolkit/rules/lightText'
import type { Post } from '../types'

const longest = 60

/** What screen readers call a card, since each has the same buttons. */
export function cardName({ title, caption, author }: Pick<Post, 'title' | 'caption' | 'author'>) {
  const letters = [...(plainLightText(title) || plainLightText(caption) || author.first_name)]
  return letters.length > longest ? `${letters.slice(0, longest).join('').trimEnd()}…` : letters.join('')
}
