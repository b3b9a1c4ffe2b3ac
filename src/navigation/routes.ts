import type { NavigationProp, RouteProp } from '@react-navigation/native'
import type { Reducer } from '@reduxjs/toolkit'
import type { ComponentType } from 'react'
import type { AppState } from '@/core/store/state'

/** A screen inside a navigator, and its parameters. */
interface Nested {
  screen: string
  params?: object
}

type Navigator =
  | 'drawerNavigation'
  | 'BottomTabs'
  | 'feedNavigator'
  | 'homeNavigator'
  | 'CommunityNavigator'
  | 'EventTab'
  | 'PagesTab'
  | 'profileNavigator'

/** The parameters of each route. Every feature adds its own in its `feature.ts`. */
export interface RouteParams extends Record<Navigator, Nested | undefined> {}

/** `RouteParams` as a type alias, which the navigation library requires. */
type Routes = { [Name in keyof RouteParams]: RouteParams[Name] }

export type RouteName = keyof RouteParams
export type AppNavigation = NavigationProp<Routes>
/** Anything that can open a screen: a screen's `navigation`, or `RootNavigation`. */
export type Opener = Pick<AppNavigation, 'navigate'>
export interface ScreenProps<Name extends RouteName> {
  navigation: AppNavigation
  route: RouteProp<Routes, Name>
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RouteParams {}
  }
}

/** Imports a screen, or gives the title of its placeholder. */
type Screen = (() => Promise<{ default: ComponentType<never> }>) | { later: string }

export interface Feature {
  routes: Record<string, Screen>
  slices?: { [Slice in keyof AppState]?: Reducer<AppState[Slice]> }
}

type LaterRoutes<Name extends string> = Record<Name, { later: string }>

/** Declares routes whose screens don't exist yet. They show a placeholder with this title. */
export const later = <Name extends string>(title: string, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, { later: title }])) as LaterRoutes<Name>

/** Routes without a screen accept any parameters. */
export type ParamsOf<Routes> = Record<keyof Routes, Record<string, unknown> | undefined>
