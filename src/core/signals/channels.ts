/** The channels of the event bus. */
export const ListenerNames = {
  /** The current tab was pressed again: whichever list is shown scrolls up. */
  TABS: { SCROLL_TO_TOP: 'SCROLL_TO_TOP' },
  ALERT: { POP_ALERT: 'POP_ALERT' },
  LOADER: { CLOSE_LOADER: 'CLOSE_LOADER', OPEN_LOADER: 'OPEN_LOADER' },
  DROPOFF_SELECTOR: { CLOSE: 'CLOSE_DROPOFF_SELECTOR' },
  chatEventListener: { REFRESH_CHAT: 'REFRESH_CHAT' },
  /** All but chat messages, which have their own channel. */
  PUSH: { ARRIVED: 'PUSH_ARRIVED', OPEN: 'OPEN_PUSH' },
  /** Nobody knows what became of something that was sent `once`. */
  ANSWER: { LOST: 'LOST_ANSWER' },
  TOAST: { SHOW_TOAST: 'SHOW_TOAST' },
  /**
   * The navigator hears the first two: use `goToLogin` and `goHome`. `CHANGED` follows each login and logout, `BEGAN_ANEW` those
   * after which nothing stays that was open.
   */
  SESSION: {
    GO_TO_LOGIN: 'GO_TO_LOGIN',
    GO_HOME: 'GO_HOME',
    CHANGED: 'SESSION_CHANGED',
    BEGAN_ANEW: 'SESSION_BEGAN_ANEW',
  },
} as const

type Tables = typeof ListenerNames

export type Channel = { [Table in keyof Tables]: Tables[Table][keyof Tables[Table]] }[keyof Tables]

/** What each channel carries, added where that type is declared. The other channels carry nothing. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Payloads {}

/** The arguments of a channel's listeners. */
export type Message<Name extends Channel> = Name extends keyof Payloads ? [payload: Payloads[Name]] : []
