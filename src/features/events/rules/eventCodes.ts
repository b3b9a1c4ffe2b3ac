/** The codes of an event's choices, in the app and on the wire. */
export const eventPlace = { online: '1', inPerson: '2' } as const

export const eventPrivacy = { public: '1', private: '2' } as const

/** What the host has decided about a guest. */
export const guestDecision = { waiting: '0', approved: '1', rejected: '2' } as const

export type GuestDecision = keyof typeof guestDecision
