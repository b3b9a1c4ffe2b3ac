import type { Feature } from '../../feature'

export const feed: Feature = {}
