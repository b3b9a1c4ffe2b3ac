/** Why the back-end doesn't start, and what to do about it. The message is all that a person needs to read. */
export class CannotStart extends Error {}
