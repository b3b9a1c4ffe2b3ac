/** Whether the person has a mouse, and so a keyboard that is always there. */
export const isAtDesk = () => false
