import { useNavigation } from '@react-navigation/native'
import { View } from 'react-native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { logOut } from '@/features/accounts/logOut'
import { useKeptWork } from '@/features/accounts/useKeptWork'
import { openHelpPage } from '@/features/help/openHelpPage'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import { holdsPhotos } from '@/navigation/settleLater'
import { wouldAnyTabAsk } from '@/platform/askBeforeClosing'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { openUploads } from '@/toolkit/upload/backgroundUpload'
import { profileMenu, type MenuSteps, type MenuTile } from './profileMenu'
import { useSwitches } from './useSwitches'

interface Props extends Pick<MenuSteps, 'showTabBenefits' | 'askToDelete'> {
  user: UserRecord
}

/** The menu of the profile, two tiles to a row. */
export function MenuTiles({ user, showTabBenefits, askToDelete }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const settings = useSettings()
  const plan = useAppSelector((state) => state.premiumPlan)
  const helpList = useAppSelector((state) => state.help.helpList)
  const switches = useSwitches(user)
  usePreloadedHelp()

  const isUploading = useAppSelector((state) => openUploads(state.backgroundUpload).length > 0)
  const keepsWork = useKeptWork()
  const askToLogOut = async () => {
    const question = 'Are you sure you want to logout ?'
    const photos = (isUploading || holdsPhotos()) && 'Your photos and videos that are not uploaded yet will be lost.'
    const work = keepsWork && 'What you have saved for later will be lost.'
    const begun = wouldAnyTabAsk() && 'What you have begun will be lost, in other tabs too.'
    const text = [question, photos, work, begun].filter(Boolean).join(' ')
    if (await askToConfirm('Logout', text, ['Yes', 'No'])) dispatch(logOut())
  }
  const steps: MenuSteps = {
    navigate: navigation.navigate,
    openHelpPage: (id) => dispatch(openHelpPage(id, navigation)),
    tell: toast,
    showTabBenefits,
    askToDelete,
    askToLogOut: () => void askToLogOut(),
  }

  return (
    <Column gap={24}>
      {profileMenu({ user, plan, settings, helpList }).map(({ name: group, tiles }) => (
        <Column key={group} gap={8} role="group" aria-label={group}>
          <Heading>{group}</Heading>
          <Row wrap style={{ margin: -gutter / 2 }}>
            {tiles.map((tile) => (
              <View key={tile.name} style={{ width: '50%', padding: gutter / 2 }}>
                <Tile tile={tile} switches={switches} onPress={() => tile.press(steps)} />
              </View>
            ))}
          </Row>
        </Column>
      ))}
    </Column>
  )
}

const gutter = 8

interface TileProps {
  tile: MenuTile
  switches: ReturnType<typeof useSwitches>
  onPress: () => void
}

function Tile({ tile: { name, icon, isPremium, setting }, switches, onPress }: TileProps) {
  const isNarrow = useIsNarrow()
  return (
    <Row ground="page" radius="field">
      <Touch onPress={onPress} style={{ flex: 1 }}>
        <Row gap={isNarrow ? 6 : 8} padX={isNarrow ? 8 : 12} style={{ height: 52 }}>
          {icon && <Icon name={icon} size={20} color={isPremium ? 'premium' : 'action'} />}
          <Text variant={isNarrow ? 'note' : 'title'} weight="semiBold" lines={1} style={{ flexShrink: 1 }}>
            {name}
          </Text>
        </Row>
      </Touch>
      {setting && (
        <Row style={{ paddingRight: 12 }}>
          <Switch
            hideLabel
            label={`${name} notifications`}
            value={switches.isOn(setting)}
            onChange={(on) => switches.set(setting, on)}
          />
        </Row>
      )}
    </Row>
  )
}
