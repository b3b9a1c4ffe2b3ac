import type { NavigationProp, RouteProp } from '@react-navigation/native'
import type { Reducer } from '@reduxjs/toolkit'
import type { ComponentType } from 'react'

/** A screen within a navigator, and what it is given. */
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

/** What each route carries. Every feature adds its own routes where it lists its screens. */
export interface RouteParams extends Record<Navigator, Nested | undefined> {}

/** The same as a record, which the navigation library's types ask for. */
type Routes = { [Name in keyof RouteParams]: RouteParams[Name] }

export type RouteName = keyof RouteParams
export type AppNavigation = NavigationProp<Routes>
/** Whatever opens screens: the navigation of one, or that of the whole app. */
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

/** A screen that loads when it is first opened, or the title of the plain page that stands in until it is built. */
type Screen = (() => Promise<{ default: ComponentType<never> }>) | { later: string }

export interface Feature {
  routes: Record<string, Screen>
  slices?: Record<string, Reducer>
}

type LaterRoutes<Name extends string> = Record<Name, { later: string }>

/** Names the routes of screens that come later; until then they open a plain page that says so. */
export const later = <Name extends string>(title: string, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, { later: title }])) as LaterRoutes<Name>

/** Routes without a screen yet take whatever they are given. */
export type ParamsOf<Routes> = Record<keyof Routes, Record<string, unknown> | undefined>
