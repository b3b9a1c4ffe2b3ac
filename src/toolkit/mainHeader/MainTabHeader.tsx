import { DrawerActions, useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppSelector, useUser } from '@/core/hooks'
import { Avatar } from '../components/Avatar'
import { Badge } from '../components/Badge'
import { Column, Row } from '../components/Box'
import { HeaderButton } from '../components/HeaderButton'
import { Icon } from '../components/Icon'
import { SearchField } from '../components/SearchField'
import { Text } from '../components/Text'
import { Touch } from '../components/Touch'
import { colors, edge, radii } from '../theme'
import { useRequireLogin } from '../useRequireLogin'
import { CreateMenu } from './CreateMenu'
import { ShoppingPlace } from './ShoppingPlace'
import { SearchBox, type SearchBoxProps } from './SearchBox'

interface Props extends SearchBoxProps {
  /** Puts an arrow that does this in the place of the person. */
  back?: () => void
  /** Makes the search box a button with a text that stays. */
  fixedSearch?: { text: string; onPress: () => void }
  /** A bold line, such as the name of the category that is shown. */
  title?: string
  /** What can be added to the list below. Guests are sent to the login instead. */
  action?: { label: string; onPress: () => void }
  /** Stands before the action. */
  extra?: ReactNode
  /** Takes the place of the line with the location and the action. */
  middle?: ReactNode
}

/** The head of the main lists: the person, a search, the chat, what can be created, and where one shops. */
export function MainTabHeader({ back, fixedSearch, title, action, extra, middle, ...search }: Props) {
  const { top } = useSafeAreaInsets()
  const requireLogin = useRequireLogin()

  return (
    <Column ground="surface" style={{ paddingTop: top, zIndex: 1 }}>
      <Row gap={16} padX={edge} style={styles.first}>
        <Row fill gap={back ? 16 : 10}>
          {back ? <HeaderButton icon="arrow-left" label="Back" onPress={back} /> : <Person />}
          {fixedSearch ? (
            <SearchField placeholder={fixedSearch.text} onPress={fixedSearch.onPress} />
          ) : (
            <SearchBox {...search} />
          )}
        </Row>
        <ChatButton />
        <CreateMenu />
      </Row>
      {title ? (
        <Text variant="heading" lines={1} accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      ) : null}
      {middle ?? (
        <Row gap={16} padX={edge} style={styles.second}>
          <ShoppingPlace />
          {extra}
          {action && (
            <Touch label={action.label} onPress={() => requireLogin(action.onPress)} hitSlop={6} style={styles.action}>
              <Icon name="plus" size={18} color={colors.white} />
              <Text variant="title" color="white">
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
  const waiting = useAppSelector(({ badgeCounts, chat }) => badgeCounts.sellingOffer + chat.newMessagesNumber)
  return (
    <View>
      <HeaderButton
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
  title: { paddingHorizontal: edge, paddingBottom: 4 },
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
