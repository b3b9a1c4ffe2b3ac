import type { Feature } from '../../feature'

export const deals: Feature = {}
