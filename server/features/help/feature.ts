import type { Feature } from '../../feature'
import { helpEndpoints } from './help'

export const help: Feature = {
  endpoints: helpEndpoints,
}
