/** Phones close an app without asking. */
export const askBeforeClosing = () => () => {}

/** Only browsers have several tabs. */
export const wouldAnyTabAsk = async () => false
