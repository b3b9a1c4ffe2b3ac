import {
  createNavigatorFactory,
  DrawerActions,
  DrawerRouter,
  useNavigationBuilder,
  type DrawerNavigationState,
  type ParamListBase,
} from '@react-navigation/native'
import { useState, type ComponentType, type ReactNode } from 'react'
import { View } from 'react-native'
import { Kept } from '@/toolkit/components/Kept'
import { closingMenu } from '../routerOverrides'
import { screens } from '../screens'
import { TabsScreen } from '../TabsScreen'
import { DrawerMenu } from './DrawerMenu'
import { EdgeSwipe } from './EdgeSwipe'
import { SidePanel } from './SidePanel'
import { useSubscriptionPlan } from './useSubscriptionPlan'

/** Shows the tabs or the user's own profile, with the side menu above them. */
function DrawerNavigator({ children }: { children: ReactNode }) {
  const { state, navigation, descriptors, render } = useNavigationBuilder(DrawerRouter, {
    children,
    UNSTABLE_router: closingMenu,
  })
  const { history, routes, index } = state as DrawerNavigationState<ParamListBase>
  const current = routes[index]
  const plan = useSubscriptionPlan()
  const open = history.some(({ type }) => type === 'drawer')
  const [visited, setVisited] = useState(current ? [current.key] : [])
  if (current && !visited.includes(current.key)) setVisited([...visited, current.key])

  const close = () => navigation.dispatch(DrawerActions.closeDrawer())

  return render(
    <View style={{ flex: 1 }}>
      {routes
        .filter(({ key }) => visited.includes(key))
        .map(({ key }) => (
          <Kept key={key} visible={key === current?.key}>
            {descriptors[key]?.render()}
          </Kept>
        ))}
      {current?.name === 'profile' && <EdgeSwipe onSwipe={() => navigation.dispatch(DrawerActions.openDrawer())} />}
      <SidePanel visible={open} onClose={close}>
        <DrawerMenu plan={plan} onClose={close} />
      </SidePanel>
    </View>,
  )
}

// The library only knows its own navigators, so the types of this one are given here.
const Drawer = createNavigatorFactory(DrawerNavigator as never)() as unknown as {
  Navigator: ComponentType<{ children: ReactNode }>
  Screen: ComponentType<{ name: string; component: ComponentType }>
}

export const DrawerScreen = () => (
  <Drawer.Navigator>
    <Drawer.Screen name="BottomTabs" component={TabsScreen} />
    <Drawer.Screen name="profile" component={screens.profile as ComponentType} />
  </Drawer.Navigator>
)
