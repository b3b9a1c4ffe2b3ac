import { useIsFocused } from '@react-navigation/native'
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { Suspense, type ComponentType, type ReactElement } from 'react'
import { Platform, View } from 'react-native'
import { Kept } from '@/toolkit/components/Kept'
import { colors } from '@/toolkit/theme'
import { returning } from './returning'

const Stack = createNativeStackNavigator()

/** Screens draw their own headers, and load when they are first opened. */
export const stackProps = {
  screenOptions: {
    headerShown: false,
    contentStyle: { backgroundColor: colors.surface },
    // In the browser the library takes covered screens out of the layout, where lists lose their measures. As one of
    // these a screen leaves the one below it alone; `Covered` then hides that one.
    ...(Platform.OS === 'web' && { presentation: 'transparentModal' }),
  } satisfies NativeStackNavigationOptions,
  screenLayout: ({ children }: { children: ReactElement }) => {
    const screen = (
      <Suspense fallback={<View style={{ flex: 1, backgroundColor: colors.surface }} />}>{children}</Suspense>
    )
    return Platform.OS === 'web' ? <Covered>{screen}</Covered> : screen
  },
}

const Covered = ({ children }: { children: ReactElement }) => <Kept shown={useIsFocused()}>{children}</Kept>

export const ScreenStack = ({ screens }: { screens: [name: string, screen: ComponentType<never>][] }) => (
  <Stack.Navigator {...stackProps} UNSTABLE_router={returning as never}>
    {screens.map(([name, screen]) => (
      <Stack.Screen key={name} name={name} component={screen as ComponentType} />
    ))}
  </Stack.Navigator>
)
