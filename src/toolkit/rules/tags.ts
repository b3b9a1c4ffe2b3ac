import type { Rule } from './firstFailing'
import { givenText } from './presence'

/** The tags or keywords of a listing or post, which are kept as one text, joined by commas. There may be no text. */
export function tagsOf(joined: string | null | undefined) {
  const tags = givenText(joined).split(',')
  return [...new Set(tags.filter((tag) => tag.trim()))]
}

export const mostTags = 8
/** All together. */
export const longestTags = 1000
export const longestTag = Math.floor(longestTags / mostTags) - 1

/** Whether one more tag can be added. */
export const tagRules = (tags: readonly string[], tag: string): Rule[] => [
  [tags.length < mostTags, `Maximum ${mostTags} tags are allowed.`],
  [!tags.includes(tag), 'Already added tag.'],
]

/** The same for all the tags of a record. */
export const allTagsRules = (tags: readonly string[]): Rule[] =>
  tags.flatMap((tag, place) => tagRules(tags.slice(0, place), tag))
