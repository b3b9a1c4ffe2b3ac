import type { Feature } from '../../feature'
import { commentRights } from './commentRights'
import { publishComment } from './comments'
import { clearAdditions } from './deleteItem'
import { demoCommenters } from './demoCommenters'
import { mediaEndpoints } from './media'
import { reviewerActions } from './reviewer'
import { commentTables } from './tables'

export const content: Feature = {
  tables: commentTables,
  seeds: [demoCommenters],
  endpoints: mediaEndpoints,
  consoleActions: [...reviewerActions, publishComment, ...commentRights],
  leaving: {
    keeps: ['comment.user_id'],
    leave: ({ db }, { user_id }) => void clearAdditions(db, { kind: 'profile', id: user_id }),
  },
}
