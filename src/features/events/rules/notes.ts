/** The most characters of a performer's note to the audience, and of the reason for a cancellation. */
export const longestNote = 90
