import { useIsFocused } from '@react-navigation/native'
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { Suspense, type ReactElement } from 'react'
import { Platform, View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { returning } from './routerOverrides'
import type { RouteName } from './routes'
import { screenOf } from './screens'

const Stack = createNativeStackNavigator()

/** Options shared by all stacks. Screens draw their own headers. */
export const stackProps = {
  screenOptions: {
    headerShown: false,
    contentStyle: { backgroundColor: colors.surface },
    // From iOS 26 on, a finger that moves a slider or a page of tabs to the right would close the screen.
    fullScreenGestureEnabled: false,
    // In the browser, the library removes covered screens from the layout, which makes lists lose their scroll position.
    // It doesn't do so below a transparent modal, so `Covered` hides them instead. And it makes a header only to hide it.
    ...(Platform.OS === 'web' && { presentation: 'transparentModal', header: () => null }),
  } satisfies NativeStackNavigationOptions,
  screenLayout: ({ children }: { children: ReactElement }) => {
    const screen = (
      <Suspense fallback={<View style={{ flex: 1, backgroundColor: colors.surface }} />}>{children}</Suspense>
    )
    return Platform.OS === 'web' ? <Covered>{screen}</Covered> : screen
  },
}

const Covered = ({ children }: { children: ReactElement }) => <Kept visible={useIsFocused()}>{children}</Kept>

/** The screens of one tab. */
export const ScreenStack = ({ routes }: { routes: RouteName[] }) => (
  <Stack.Navigator {...stackProps} UNSTABLE_router={returning}>
    {routes.map((name) => (
      <Stack.Screen key={name} name={name} getComponent={() => screenOf(name)} />
    ))}
  </Stack.Navigator>
)
