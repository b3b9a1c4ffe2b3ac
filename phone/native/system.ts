declare const SYSTEM: 'android' | 'ios'
export const system = SYSTEM
