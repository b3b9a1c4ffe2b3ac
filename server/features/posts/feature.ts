import type { Feature } from '../../feature'

export const posts: Feature = {}
