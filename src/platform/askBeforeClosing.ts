/** Phones close an app without asking. */
export const askBeforeClosing = () => () => {}
