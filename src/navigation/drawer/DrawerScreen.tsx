import {
  createNavigatorFactory,
  DrawerActions,
  DrawerRouter,
  useIsFocused,
  useNavigationBuilder,
  type DrawerNavigationState,
  type ParamListBase,
} from '@react-navigation/native'
import { useState, type ComponentType, type ReactNode } from 'react'
import { View } from 'react-native'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { Restarting } from '@/toolkit/ui/states/CrashBoundary'
import { closingMenu } from '../routerOverrides'
import { screenOf } from '../screens'
import { TabsScreen } from '../TabsScreen'
import { EdgeSwipe } from './EdgeSwipe'

export type Menu = ComponentType<{ visible: boolean; onClose: () => void }>

interface Props {
  Menu: Menu
  children: ReactNode
}

/** Shows the tabs or the user's own profile, with the side menu above them. */
function DrawerNavigator({ Menu, children }: Props) {
  const { state, navigation, descriptors, render } = useNavigationBuilder(DrawerRouter, {
    children,
    UNSTABLE_router: closingMenu,
  })
  const { history, routes, index } = state as DrawerNavigationState<ParamListBase>
  const current = routes[index]
  // The menu waits below a screen that was opened from its head, and shows again afterwards.
  const open = useIsFocused() && history.some(({ type }) => type === 'drawer')
  const [visited, setVisited] = useState(current ? [current.key] : [])
  if (current && !visited.includes(current.key)) setVisited([...visited, current.key])

  const close = () => navigation.dispatch(DrawerActions.closeDrawer())

  return render(
    <View style={{ flex: 1 }}>
      <EdgeSwipe isActive={current?.name === 'profile'} onSwipe={() => navigation.dispatch(DrawerActions.openDrawer())}>
        {routes
          .filter(({ key }) => visited.includes(key))
          .map(({ key }) => (
            <Kept key={key} visible={key === current?.key}>
              {descriptors[key]?.render()}
            </Kept>
          ))}
      </EdgeSwipe>
      <Restarting>
        <Menu visible={open} onClose={close} />
      </Restarting>
    </View>,
  )
}

// The library only knows its own navigators, so the types of this one are given here.
const Drawer = createNavigatorFactory(DrawerNavigator as never)() as unknown as {
  Navigator: ComponentType<Props>
  Screen: ComponentType<{ name: string; component: ComponentType }>
}

export const DrawerScreen = ({ Menu }: { Menu: Menu }) => (
  <Drawer.Navigator Menu={Menu}>
    <Drawer.Screen name="BottomTabs" component={TabsScreen} />
    <Drawer.Screen name="profile" component={screenOf('profile')} />
  </Drawer.Navigator>
)
