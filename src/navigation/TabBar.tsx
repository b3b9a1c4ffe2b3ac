import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { TabActions } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { checkSession } from '@/core/session/checkSession'
import { ListenerNames } from '@/core/signals/channels'
import { emit } from '@/core/signals/eventBus'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { sendClick } from '@/toolkit/outside/sendClick'
import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { useKeyboardShown } from '@/toolkit/ui/keyboard/useKeyboardShown'
import { Row } from '@/toolkit/ui/layout/Box'
import { Badge } from '@/toolkit/ui/text/Badge'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { tabs, type Tab } from './tabs'
import { useChatBadge } from './useChatBadge'

/** The bar at the bottom of the app. A press always opens the first screen of the tab. */
export function TabBar({ state, navigation }: BottomTabBarProps) {
  const dispatch = useAppDispatch()
  const user = useUser()
  const { bottom } = useSafeAreaInsets()
  const chatBadge = useChatBadge()
  const keyboardShown = useKeyboardShown()
  if (keyboardShown) return null

  const open = (tab: Tab, isCurrent: boolean) => {
    void dispatch(checkSession())
    if (tab.name === 'feedNavigator') void dispatch(sendClick('post', 'postlist'))
    // Only the current tab scrolls up. The others keep their position.
    if (isCurrent) emit(ListenerNames.TABS.SCROLL_TO_TOP)
    if (tab.forMembers && !user) navigation.navigate('loginScreen')
    else navigation.dispatch({ ...TabActions.jumpTo(tab.name, { screen: tab.routes[0] }), target: state.key })
  }

  return (
    <Row
      align="stretch"
      accessibilityRole="tablist"
      style={[styles.bar, { height: 60 + bottom, paddingBottom: bottom }]}
    >
      {tabs.map((tab, index) => {
        const current = state.index === index
        const color = current ? 'action' : 'secondary'
        const waiting = tab.name === 'chatScreen' ? chatBadge : 0
        return (
          <Touch
            key={tab.name}
            accessibilityRole="tab"
            aria-selected={current}
            label={waiting ? `${tab.label}, ${waiting} new` : tab.label}
            onPress={() => open(tab, current)}
            style={styles.tab}
          >
            <View>
              <Icon name={tab.icon} color={color} filled={current} />
              <Badge count={waiting} most={Infinity} />
            </View>
            <Text variant="label" color={color} lines={1}>
              {tab.label}
            </Text>
          </Touch>
        )
      })}
    </Row>
  )
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.surface, borderTopWidth: 1, borderTopColor: colors.hairline, paddingHorizontal: 8 },
  // Tabs are as wide as their labels, with equal space between them.
  tab: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 3 },
})
