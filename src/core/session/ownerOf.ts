import type { AppState } from '../store/state'

/** The person to whom all belongs that is open, also while their login is missing. */
export const ownerOf = ({ user }: Pick<AppState, 'user'>) => user.userData ?? user.paused ?? null
