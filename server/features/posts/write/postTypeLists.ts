/*
 * Gives out the types of posts with the buttons that each may have, and also all buttons in one
 * list. The buttons are read once and shared out among the types in memory.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import type { PostButton, PostType } from '@/features/posts/write/types'
import { signedIn } from '../../../api/endpoints'
import type { Database } from '../../../storage/database'

type Button = PostButton & { type_id: string }

const allButtons = (db: Database) => db.all<Button>('SELECT * FROM post_button ORDER BY type_id, button_id')

const nameOf = ({ button_id, button_name }: Button): PostButton => ({ button_id, button_name })

export function postTypesOf(db: Database): PostType[] {
  const buttons = allButtons(db)
  return db.all<Omit<PostType, 'button'>>('SELECT * FROM post_type ORDER BY type_id').map((type) => {
    const own = buttons.filter(({ type_id }) => type_id === type.type_id).map(nameOf)
    // A type without buttons, such as News, gets an empty string here, not an empty list.
    return { ...type, button: own.length ? own : '' }
  })
}

export const postTypeEndpoints = [
  signedIn(feedcategoriesApi.FEED_CATEGORY_LIST, {}, ({ db }) => postTypesOf(db)),
  signedIn(feedcategoriesApi.FEED_FETCH_BUTTON, {}, ({ db }) => allButtons(db).map(nameOf)),
]
