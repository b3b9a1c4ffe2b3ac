import type { Feature } from '../../feature'

export const content: Feature = {}
