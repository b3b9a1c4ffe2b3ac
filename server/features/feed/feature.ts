import type { Feature } from '../../feature'
import { sharedItemEndpoints } from './sharedItems'

export const feed: Feature = { endpoints: sharedItemEndpoints }
