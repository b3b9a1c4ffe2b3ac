/** A picture or video on the device, to be uploaded. */
export interface FilePart {
  uri: string
  name: string
  type: string
  /** Files of other fields that belong to this one, and so are sent right after it. */
  followedBy?: Record<string, FilePart>
}

type FieldValue = string | number | boolean | FilePart

/** How a request behaves, said where it is declared. By default a person waits for it, and is told if it fails. */
export interface Manner<Once extends boolean = boolean> {
  /** A GET carries its fields in the address, and says nothing of who is asking but what they say. */
  method?: 'GET' | 'POST'
  /** The caller shows a refusal, or needs none shown. A missing answer is still told. */
  quiet?: boolean
  /** Nobody waits for it: it tells nothing, and never opens the login screen. */
  background?: boolean
  /**
   * A write that may have been done although its answer was lost. With the two texts, a dialog explains this and leads
   * home: "Some issue occurred while placing your order. You will be notified if your order is placed, …"
   * With `mayStay` it also offers to stay, for a form that is much work and safe to send again where attempts are remembered.
   */
  uncertain?: true | { doing: string; later: string; mayStay?: boolean }
  /**
   * It costs money, adds a record or changes one, and so must not be done twice by mistake: sent again from the same form
   * after a lost answer, it gets that answer, or changes what it has made. Whoever pays from elsewhere hears of that first.
   */
  once?: Once
  /**
   * Said of every other write. True if it is done once although it is sent twice: so a lost answer is asked for again before
   * anything is told, since the first may have arrived. What says neither `once` nor this only reads, and iPhones ask it again.
   */
  repeats?: boolean
  /**
   * The `message` of a failed request that has none from the server. Without it, a read that is refused without a word has found
   * nothing: what asks for a price, say, needs one.
   */
  defaultMessage?: string
  /** The user may have none of what it asks for. A refusal says just that, whatever its words are. */
  mayBeNone?: boolean
  /** It ends the login: a repetition that finds none comes after one that has arrived. */
  logsOut?: boolean
  /** Its answer starts a session, so it is sent without the current one. */
  logsIn?: boolean
  /** It doesn't say who is asking. */
  isAnonymous?: boolean
  /** A guest sends `user_id` and `access_token` empty, instead of leaving them out. */
  emptyUserForGuests?: boolean
}

/** What the app makes of an answer's data. An answer that this can't take counts as none, and is told like that. */
export interface Reading<Sent, Read = Sent> {
  read?: (sent: Sent) => Read | null
}

/** The fields of a request. `undefined` omits a field, `null` sends it empty, a list repeats its name. */
export type Fields = Readonly<Record<string, FieldValue | readonly FieldValue[] | null | undefined>>

/**
 * What each endpoint takes and gives, for the app's requests and the server's handlers alike. Each feature adds its own
 * in its `types.ts`: `[followApi.ADD_FOLLOW]: { fields: { follow_user_id: string }; answer: FollowRecord }`.
 *
 * `answer` is the `data` of a successful answer. Either part is left out where there is none. The client adds the user's
 * `user_id` and `access_token`, so `fields` names `user_id` only where it means somebody else.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Contracts {}

/** The path of an endpoint that has a contract. */
export type ApiPath = keyof Contracts

export type FieldsOf<Path extends ApiPath> = Contracts[Path] extends { fields: infer Sent }
  ? Sent
  : Record<never, never>

export type AnswerOf<Path extends ApiPath> = Contracts[Path] extends { answer: infer Data } ? Data : unknown

/** The arguments of a request: its fields, optional if none is required, and whatever else it takes. */
export type Arguments<Path extends ApiPath, More extends unknown[] = []> = Contracts[Path] extends {
  fields: infer Sent
}
  ? Partial<Sent> extends Sent
    ? [fields?: Sent, ...More]
    : [fields: Sent, ...More]
  : [fields?: undefined, ...More]
