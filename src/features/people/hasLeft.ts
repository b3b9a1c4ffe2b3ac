import type { Seller } from './types'

/** Whoever has deleted their account still stands on what they dealt with, but has no store any more. */
export const hasLeft = ({ store_link }: Pick<Seller, 'store_link'>) => store_link === ''
