import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { Restarting } from '@/toolkit/ui/states/CrashBoundary'
import { ScreenStack } from './ScreenStack'
import { TabBar } from './TabBar'
import { tabs } from './tabs'

const Tabs = createBottomTabNavigator()

const stacks = tabs.map(({ name, routes }) => ({ name, Stack: () => <ScreenStack routes={routes} /> }))

export const TabsScreen = () => (
  <Tabs.Navigator
    backBehavior="history"
    // Without a `header`, the library makes one that it then hides.
    screenOptions={{ headerShown: false, header: () => null }}
    tabBar={(props) => (
      <Restarting>
        <TabBar {...props} />
      </Restarting>
    )}
  >
    {stacks.map(({ name, Stack }) => (
      <Tabs.Screen key={name} name={name} component={Stack} />
    ))}
  </Tabs.Navigator>
)
