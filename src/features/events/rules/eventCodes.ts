/** The codes of an event's choices, in the app and on the wire. Flags are "1" and "0". */
export const eventPlace = { online: '1', inPerson: '2' } as const

export const eventPrivacy = { public: '1', private: '2' } as const
