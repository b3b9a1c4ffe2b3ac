import type { Feature } from '../../feature'
import { deleteItemsOf } from '../content/deleteItem'
import { commentEndpoints } from './comments'
import { demoPosts } from './demo/demoPosts'
import { markEndpoints } from './marks'
import { readingEndpoints } from './reading'
import { postTables } from './tables'
import { ownPostEndpoints } from './write/myPosts'
import { postTypeEndpoints } from './write/postTypeLists'
import { seededPostTypes } from './write/postTypes'
import { writeEndpoints } from './write/savePost'
import { postTypeTables } from './write/tables'
import { taggableEndpoints } from './write/taggable'

export const posts: Feature = {
  tables: [postTables, postTypeTables],
  seeds: [seededPostTypes, demoPosts],
  endpoints: [
    ...readingEndpoints,
    ...markEndpoints,
    ...commentEndpoints,
    ...postTypeEndpoints,
    ...taggableEndpoints,
    ...writeEndpoints,
    ...ownPostEndpoints,
  ],
  leaving: {
    erases: ['post.user_id', 'saved_post.user_id', 'post_view.user_id', 'feed_like.user_id'],
    leave: (resources, { user_id }) => void deleteItemsOf(resources, 'post', user_id),
  },
}
