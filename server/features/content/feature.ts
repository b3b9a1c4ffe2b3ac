import type { Feature } from '../../feature'
import { mediaEndpoints } from './media'
import { reviewerActions } from './reviewer'

export const content: Feature = {
  endpoints: mediaEndpoints,
  consoleActions: reviewerActions,
}
