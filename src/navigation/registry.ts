import type { Reducer } from '@reduxjs/toolkit'
import type { ComponentType } from 'react'
import type { Slots } from '@/core/slots'
import type { AppState, GroundSlice } from '@/core/store/state'
import type { RouteName, RouteParams, ScreenName, ScreenProps } from './routes'

/** Imports a route's screen. */
type Screen<Name extends RouteName> = () => Promise<{ default: ComponentType<ScreenProps<Name>> }>

type ParamName<Params> = Params extends object ? keyof Params & string : never

/** What a feature brings to the app. Declare it with `satisfies`, so that the list of features can tell what is missing. */
export interface Feature {
  routes?: { [Name in ScreenName]?: Screen<Name> }
  /**
   * For each route that shows one record, the parameter that holds its id. `navigate` with another id opens another
   * screen, and with the same id returns to the one that is open. A route for several kinds of records names a parameter
   * for each.
   */
  ids?: { [Name in ScreenName]?: ParamName<RouteParams[Name]> | readonly ParamName<RouteParams[Name]>[] }
  slices?: { [Slice in keyof AppState]?: Reducer<AppState[Slice]> }
  /** The forms with a draft in the store, which their screens share. */
  flows?: readonly Flow[]
  slots?: Partial<Slots>
}

/** Each flow that begins has a draft of its own, for all screens from its first one up, until that closes. */
export interface Flow {
  /** The slices that hold the draft. */
  drafts: readonly (keyof AppState)[]
  /** The first screens. Some of them are later steps as well, depending on their parameters. */
  begins: { [Name in ScreenName]?: (params: NonNullable<RouteParams[Name]>) => boolean }
  /** The screens that follow. Whatever else opens above them is only a visitor. */
  steps?: readonly ScreenName[]
  /** Names a draft that stays when its screens have closed, and is there again for whoever comes back to the same thing. */
  lastsFor?: (params: { product_id?: string; order_id?: string; str?: string; draft?: string }) => string
}

type KeysOf<Listed, Part extends keyof Feature> = Listed extends Record<Part, infer Entries> ? keyof Entries : never

/** The routes whose screen doesn't say that it is theirs, so that it would fit any other route too. */
type Unclaimed<Listed> = Listed extends { routes: infer Entries }
  ? {
      [Name in keyof Entries]: Entries[Name] extends () => Promise<{ default: (props: infer Props) => unknown }>
        ? 'route' extends keyof Props
          ? never
          : Name
        : never
    }[keyof Entries]
  : never

type RequiredKeys<Params> = { [Key in keyof Params]-?: undefined extends Params[Key] ? never : Key }[keyof Params]

/** The routes that can't be opened without an id. */
type RecordRoute = {
  [Name in ScreenName]: [RequiredKeys<NonNullable<RouteParams[Name]>> & `${string}${'_id' | 'Id'}`] extends [never]
    ? never
    : Name
}[ScreenName]

/** What the features together have put into a slot that each fills for its own kinds of things. */
type EntriesOf<Listed, Name extends keyof Slots> = Listed extends { slots: Record<Name, infer Entries> }
  ? keyof Entries
  : never

/** The kinds of things that a slot names, and for which no feature has filled it: "opensNotified.offer". */
type Unfilled<Listed> = {
  [Name in keyof Slots]: string extends keyof Slots[Name]
    ? never
    : `${Name}.${Exclude<keyof Slots[Name], EntriesOf<Listed, Name>> & string}`
}[keyof Slots]

type Faults<Listed> =
  | `no feature has the route ${Exclude<ScreenName, KeysOf<Listed, 'routes'>>}`
  | `no feature has the slice ${Exclude<keyof AppState, GroundSlice | KeysOf<Listed, 'slices'>>}`
  | `${Exclude<RecordRoute, KeysOf<Listed, 'ids'>>} takes an id that its feature doesn't name in ids`
  | `no feature fills the slot ${Exclude<keyof Slots, KeysOf<Listed, 'slots'>> | Unfilled<Listed>}`
  | `the screen of ${Unclaimed<Listed> & string} takes no ScreenProps`

/**
 * Passes the type check only if the features bring every route, slice and slot that is declared. They come as a tuple:
 * in the type of a plain list, a feature with nothing but a slot would stand for all that fill the same one.
 */
export const complete = <const Listed extends readonly Feature[]>(
  features: [Faults<Listed[number]>] extends [never] ? Listed : NoInfer<Faults<Listed[number]>>,
) => [...features] as Feature[]
