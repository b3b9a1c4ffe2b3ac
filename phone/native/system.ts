declare const SYSTEM: 'android' | 'ios'

/** The page stands in for an iPhone, otherwise for Android. */
export const isIos = SYSTEM === 'ios'
