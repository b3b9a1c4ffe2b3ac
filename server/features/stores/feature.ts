import type { Feature } from '../../feature'

export const stores: Feature = { endpoints: [] }
