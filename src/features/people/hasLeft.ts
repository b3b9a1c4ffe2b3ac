import type { Seller } from './types'

/** Whoever has deleted their account still stands on what they dealt with, but has no store any more. */
export const hasLeft = ({ has_left }: Pick<Seller, 'has_left'>) => has_left === '1'
