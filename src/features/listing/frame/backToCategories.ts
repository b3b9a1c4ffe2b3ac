import { RootNavigation } from '@/navigation/RootNavigation'

/** Closes all steps and opens the first one afresh. The draft stays. */
export function backToCategories() {
  RootNavigation.popToTabs()
  RootNavigation.navigate('addDetail1')
}
