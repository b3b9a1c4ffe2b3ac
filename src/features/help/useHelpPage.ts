import { useNavigation } from '@react-navigation/native'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { openHelpPage } from './openHelpPage'
import { HideHelpItem } from './rules/helpPages'

/** For a control that leads to one of `HELP_PAGE_IDS`. No page is published until the list of pages has been loaded. */
export function useHelpPage(id: string) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isPublished = useAppSelector((state) => HideHelpItem(state.help.helpList, id))
  return { isPublished, open: () => dispatch(openHelpPage(id, navigation)) }
}
