/** Phones close an app without asking. */
export const askBeforeClosing = () => () => {}

/** Only browsers have several tabs. */
export const wouldAnyTabAsk = () => false
export const forgetReasonsToAsk = () => {}
