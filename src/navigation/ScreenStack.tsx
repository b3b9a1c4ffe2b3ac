import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { Suspense, type ComponentType, type ReactElement } from 'react'
import { View } from 'react-native'
import { colors } from '@/toolkit/theme'
import { returning } from './returning'

const Stack = createNativeStackNavigator()

/** Screens draw their own headers, and load when they are first opened. */
export const stackProps = {
  screenOptions: { headerShown: false, contentStyle: { backgroundColor: colors.surface } },
  screenLayout: ({ children }: { children: ReactElement }) => (
    <Suspense fallback={<View style={{ flex: 1, backgroundColor: colors.surface }} />}>{children}</Suspense>
  ),
}

export const ScreenStack = ({ screens }: { screens: [name: string, screen: ComponentType<never>][] }) => (
  <Stack.Navigator {...stackProps} UNSTABLE_router={returning as never}>
    {screens.map(([name, screen]) => (
      <Stack.Screen key={name} name={name} component={screen as ComponentType} />
    ))}
  </Stack.Navigator>
)
