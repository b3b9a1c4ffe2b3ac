import { DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen'
import { lazy, useEffect, type ComponentType } from 'react'
import { ListenerNames } from '@/core/channels'
import { listen } from '@/core/eventBus'
import { PushBanner, usePushMessages } from '@/features/notifications'
import { colors } from '@/toolkit/theme'
import { BackGroundVideoUpload } from '@/toolkit/upload/BackGroundVideoUpload'
import { DrawerScreen } from './drawer/DrawerScreen'
import { linking } from './links'
import { returningFromRoot } from './routerOverrides'
import { navigationRef, onNavigationReady, RootNavigation } from './RootNavigation'
import { screens } from './screens'
import { stackProps } from './ScreenStack'
import { isOverTabs } from './tabs'
import { useStartUp } from './useStartUp'

/** The catalogue of shared components. */
const ComponentsPage = __DEV__ ? lazy(() => import('@/toolkit/samples/ComponentsPage')) : null

// Keeps the phone's splash screen until the first screen has been drawn.
void preventAutoHideAsync()

const Stack = createNativeStackNavigator()

const overTabs = Object.entries(screens).filter(([name]) => isOverTabs(name))

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, primary: colors.action, background: colors.surface },
}

export function Navigator() {
  useStartUp()
  usePushMessages()
  useEffect(() => {
    const stops = [
      listen(ListenerNames.SESSION.GO_TO_LOGIN, RootNavigation.goToLogin),
      listen(ListenerNames.SESSION.GO_HOME, RootNavigation.goHome),
    ]
    return () => stops.forEach((stop) => stop())
  }, [])

  return (
    <NavigationContainer
      ref={navigationRef}
      linking={linking}
      theme={theme}
      documentTitle={{ formatter: () => 'Vicinora' }}
      onReady={() => {
        onNavigationReady()
        void hideAsync()
      }}
    >
      <BackGroundVideoUpload />
      <Stack.Navigator {...stackProps} UNSTABLE_router={returningFromRoot}>
        <Stack.Screen name="drawerNavigation" component={DrawerScreen} options={{ gestureEnabled: false }} />
        {overTabs.map(([name, screen]) => (
          <Stack.Screen key={name} name={name} component={screen as ComponentType} />
        ))}
        {ComponentsPage && <Stack.Screen name="components" component={ComponentsPage} />}
      </Stack.Navigator>
      <PushBanner />
    </NavigationContainer>
  )
}
