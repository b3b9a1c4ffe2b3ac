import { nameOf } from '@/toolkit/rules/nameOf'

/** Events, deals and jobs have the same code for what was turned down and what was called off. */
const codes = { pending: '0', approved: '1', canceled: '2', canceling: '3' }

const codesOfPosts = { pending: '0', approved: '1', rejected: '2', deleted: '4' }

/** What has been decided about a thing that somebody has posted. */
export type ReviewState = keyof typeof codes | keyof typeof codesOfPosts

export const readReview = (code: unknown): ReviewState | undefined => nameOf(codes, code)

export const readPostReview = (code: unknown): ReviewState | undefined => nameOf(codesOfPosts, code)
