import type { NavigationProp, RouteProp } from '@react-navigation/native'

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

/** The parameters of a first screen whose draft `fillFlow` may write before. */
export interface Filled {
  draft?: string
}

/** `RouteParams` as a type alias, which the navigation library requires. */
type Routes = { [Name in keyof RouteParams]: RouteParams[Name] }

export type RouteName = keyof RouteParams
/** The routes that show a screen, not a navigator. */
export type ScreenName = Exclude<RouteName, Navigator>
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
