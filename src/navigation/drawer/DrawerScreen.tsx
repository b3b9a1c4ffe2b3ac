import {
  createNavigatorFactory,
  DrawerActions,
  DrawerRouter,
  useNavigationBuilder,
  type DrawerNavigationState,
  type ParamListBase,
} from '@react-navigation/native'
import { Suspense, useState, type ComponentType, type ReactNode } from 'react'
import { View } from 'react-native'
import { Kept } from '@/toolkit/components/Kept'
import { closingMenu } from '../returning'
import { screens } from '../screens'
import { TabsScreen } from '../TabsScreen'
import { DrawerMenu } from './DrawerMenu'
import { EdgeSwipe } from './EdgeSwipe'
import { SidePanel } from './SidePanel'
import { useSubscriptionPlan } from './useSubscriptionPlan'

/** Draws the tabs or the person's own profile, with the side menu over them. Small enough to do without a library. */
function DrawerNavigator({ children }: { children: ReactNode }) {
  const { state, navigation, descriptors, render } = useNavigationBuilder(DrawerRouter, {
    children,
    UNSTABLE_router: closingMenu as never,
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
          <Kept key={key} shown={key === current?.key}>
            {descriptors[key]?.render()}
          </Kept>
        ))}
      {current?.name === 'profile' && <EdgeSwipe onSwipe={() => navigation.dispatch(DrawerActions.openDrawer())} />}
      <SidePanel open={open} onClose={close}>
        <DrawerMenu plan={plan} onClose={close} />
      </SidePanel>
    </View>,
  )
}

const Drawer = createNavigatorFactory(DrawerNavigator as never)() as unknown as {
  Navigator: ComponentType<{ children: ReactNode }>
  Screen: ComponentType<{ name: string; component: ComponentType }>
}

const Profile = screens.profile as ComponentType
const OwnProfile = () => (
  <Suspense fallback={null}>
    <Profile />
  </Suspense>
)

export const DrawerScreen = () => (
  <Drawer.Navigator>
    <Drawer.Screen name="BottomTabs" component={TabsScreen} />
    <Drawer.Screen name="profile" component={OwnProfile} />
  </Drawer.Navigator>
)
