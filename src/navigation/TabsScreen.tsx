import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { isBuilt, screens } from './screens'
import { ScreenStack } from './ScreenStack'
import { TabBar } from './TabBar'
import { tabs } from './tabs'

const Tabs = createBottomTabNavigator()

const stacks = tabs.map(({ name, routes }) => {
  const own = routes.flatMap((route) => (screens[route] ? [[route, screens[route]] as const] : []))
  return { name, Stack: () => <ScreenStack screens={own.map(([route, screen]) => [route, screen])} /> }
})

/** The first tab whose home is there to be seen. */
const first = tabs.find(({ routes }) => isBuilt(routes[0])) ?? tabs.find(({ name }) => name === 'homeNavigator')

export const TabsScreen = () => (
  <Tabs.Navigator
    initialRouteName={first?.name}
    backBehavior="history"
    screenOptions={{ headerShown: false }}
    tabBar={(props) => <TabBar {...props} />}
  >
    {stacks.map(({ name, Stack }) => (
      <Tabs.Screen key={name} name={name} component={Stack} />
    ))}
  </Tabs.Navigator>
)
