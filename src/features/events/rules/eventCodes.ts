/** The codes of an event's choices, in the app and on the wire. Flags are "1" and "0". */
export const eventPlace = { online: '1', inPerson: '2' } as const

export const eventPrivacy = { public: '1', private: '2' } as const

/** Its host has called it off. To the host, an event that the reviewer has rejected looks the same; nobody else sees that. */
export const isCancelled = ({ event_status }: { event_status: string }) => event_status === '2'
