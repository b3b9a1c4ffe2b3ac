import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { holdsWebAddress } from '@/toolkit/rules/holdsWebAddress'
import { plainText } from '@/toolkit/rules/richText'
import type { PostButton, PostDraft, PostTag, PostType } from '../write/types'

/** Without its markup. */
const longestPost = 5000
/** As it is stored. */
export const longestPostHtml = 60_000

export const mostPostMedia = 5

const briefly = 1000

export const postTitleRules = (title: string): FieldRule<'feedTitle'>[] => [
  [plainText(title) !== '', 'Title cannot be empty.', 'feedTitle', briefly],
  // Together with its markup, so that one letter from the editor is enough.
  [title.length >= 3, 'Minimum title length is 3.', 'feedTitle'],
  [plainText(title).length <= longestPost, 'Maximum title length is 5000.', 'feedTitle'],
]

type Tagged = Pick<PostDraft, 'taggedItem' | 'addUrl' | 'selectCategory' | 'button'>

export const buttonsOf = (type: PostType | null) => type?.button || []

/**
 * A post with a link says of what type it is, and has one of the buttons that its type offers. So does one with a product,
 * which nobody could reach otherwise.
 */
export function tagRules({ taggedItem, addUrl, selectCategory, button }: Tagged): FieldRule<keyof Tagged>[] {
  const hasButton = button !== null || (selectCategory !== null && !buttonsOf(selectCategory).length)
  if (taggedItem?.kind === 'product') return [[hasButton, 'Please select 1 Button.', 'button']]
  if (taggedItem?.kind !== 'url') return []
  return [
    [addUrl.trim() !== '', 'Url cannot be empty.', 'addUrl'],
    [holdsWebAddress(addUrl), 'Please enter valid add Url.', 'addUrl'],
    [selectCategory !== null, 'Please select 1 category.', 'selectCategory'],
    [hasButton, 'Please select 1 Button.', 'button'],
  ]
}

/** The server's refusal of a tag whose thing has been deleted since. It doesn't know its name any more, but the app does. */
export const tagHasGone = 'What you have tagged no longer exists. Please choose another tag.'

/** The post type of each tag, by its name. A link's is chosen. */
export const typeNames = {
  store: 'Store',
  product: 'Product',
  event: 'Event',
  deal: 'Deal',
  job: 'Job',
  url: null,
} satisfies Record<PostTag['kind'], string | null>

/** A button is chosen by itself where it is the only one. One of another type goes. */
export function withType(type: PostType | null, chosen: PostButton | null = null) {
  const buttons = buttonsOf(type)
  const kept = buttons.find(({ button_id }) => button_id === chosen?.button_id)
  return { selectCategory: type, button: kept ?? (buttons.length === 1 ? buttons[0]! : null) }
}

export function typeOf(tag: PostTag | null, types: readonly PostType[]) {
  const name = tag && typeNames[tag.kind]
  return types.find(({ type_name }) => type_name === name) ?? null
}

/** What becomes of the draft when it gets this tag, or loses the one it has. */
export const withTag = (tag: PostTag | null, types: readonly PostType[]): Tagged => ({
  taggedItem: tag,
  addUrl: '',
  ...withType(typeOf(tag, types)),
})
