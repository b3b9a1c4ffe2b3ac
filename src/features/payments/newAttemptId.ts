/** It has to differ only from this person's other attempts, and is no secret. */
export const newAttemptId = () => `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`
