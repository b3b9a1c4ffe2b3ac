import type { Feature } from '../../feature'
import { demoShares } from './demoShares'
import { sharedItemEndpoints } from './sharedItems'

export const feed: Feature = { seeds: [demoShares], endpoints: sharedItemEndpoints }
