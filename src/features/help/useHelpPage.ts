import { useNavigation } from '@react-navigation/native'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { HideHelpItem } from '@/toolkit/rules/helpPages'
import { openHelpPage } from './openHelpPage'

/** For a control that leads to one of `HELP_PAGE_IDS`. No page is published until the list of pages has been loaded. */
export function useHelpPage(id: string) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isPublished = useAppSelector((state) => HideHelpItem(state.help.helpList, id))
  return { isPublished, open: () => dispatch(openHelpPage(id, navigation)) }
}
