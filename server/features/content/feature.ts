import type { Feature } from '../../feature'
import { mediaEndpoints } from './media'

export const content: Feature = {
  endpoints: mediaEndpoints,
}
