import { DrawerActions, useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useUser } from '@/core/store/hooks'
import { useChatBadge } from '@/navigation/useChatBadge'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { colors, edge, radii } from '@/toolkit/theme/tokens'
import { BackButton } from '@/toolkit/ui/buttons/BackButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { SearchButton, type SearchButtonProps } from '@/toolkit/ui/buttons/SearchButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Badge } from '@/toolkit/ui/text/Badge'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { UnseenHeading } from '@/toolkit/ui/text/UnseenHeading'
import { CreateMenu } from './parts/CreateMenu'
import { SearchBox, type SearchBoxProps } from './SearchBox'
import { ShoppingPlace } from './ShoppingPlace'

export interface MainTabHeaderProps {
  /** Shows a back arrow in place of the person. */
  hasBack?: boolean
  /** A search box, or a button that opens a search page. By default a box that searches all products. */
  search?: SearchBoxProps | SearchButtonProps
  /** The name of the screen. Only screen readers say it, unless `showTitle` is set. */
  title: string
  showTitle?: boolean
  /** The button that adds to the list below. Guests are sent to the login instead. */
  action?: { label: string; onPress: () => void }
  /** Drawn before the action. */
  extra?: ReactNode
  /** Replaces the line with the location, `extra` and `action`. */
  middle?: ReactNode
}

/** The header of the main lists: person, search, chat, "create" menu, location and the list's own action. */
export function MainTabHeader({ hasBack, search = {}, title, showTitle, action, extra, middle }: MainTabHeaderProps) {
  const { top } = useSafeAreaInsets()
  const requireLogin = useRequireLogin()
  // Above a form, a list has neither tabs nor menu.
  const isAlone = useNavigation().getParent() === undefined
  const showsBack = hasBack || isAlone

  return (
    <Column ground="surface" style={{ paddingTop: top, zIndex: 1 }}>
      {!showTitle && <UnseenHeading title={title} />}
      <Row gap={16} padX={edge} style={styles.first}>
        <Row fill gap={showsBack ? 16 : 10}>
          {showsBack ? <BackButton /> : <Person />}
          {'onPress' in search ? <SearchButton {...search} /> : <SearchBox {...search} />}
        </Row>
        <ChatButton />
        <CreateMenu />
      </Row>
      {showTitle && (
        <Text variant="header" lines={1} accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      {middle ?? (
        <Row gap={12} padX={edge} style={styles.second}>
          <ShoppingPlace />
          {extra}
          {action && (
            <Touch label={action.label} onPress={() => requireLogin(action.onPress)} hitSlop={6} style={styles.action}>
              <Icon name="plus" size={18} color="white" />
              <Text variant="title" color="white" lines={1}>
                {action.label}
              </Text>
            </Touch>
          )}
        </Row>
      )}
    </Column>
  )
}

function Person() {
  const user = useUser()
  const navigation = useNavigation()
  const requireLogin = useRequireLogin()
  const openMenu = () => requireLogin(() => navigation.dispatch(DrawerActions.openDrawer()))

  return (
    <Touch label={user ? 'Open menu' : 'Log in'} onPress={openMenu} hitSlop={4}>
      {user ? (
        <Avatar source={user.profile} name={user.first_name} size={36} />
      ) : (
        <Row justify="center" ground="page" radius="full" style={styles.guest}>
          <Icon name="user" size={20} />
        </Row>
      )}
    </Touch>
  )
}

function ChatButton() {
  const navigation = useNavigation()
  const requireLogin = useRequireLogin()
  const waiting = useChatBadge()
  return (
    <View>
      <IconButton
        icon="message-circle"
        size={24}
        label={waiting ? `Chat, ${waiting} new` : 'Chat'}
        onPress={() => requireLogin(() => navigation.navigate('chatScreen'))}
      />
      <Badge count={waiting} />
    </View>
  )
}

const styles = StyleSheet.create({
  first: { height: 56, zIndex: 1 },
  title: { paddingHorizontal: edge, paddingTop: 4, paddingBottom: 4 },
  second: { height: 36 },
  guest: { width: 36, height: 36 },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 32,
    paddingLeft: 10,
    paddingRight: 14,
    borderRadius: radii.full,
    backgroundColor: colors.action,
  },
})
