import { RootNavigation } from '@/navigation/RootNavigation'
import { contentKinds, type ContentKind } from './kinds'

/** Opens the page of an item. The page loads its record, knows its owner and counts the view. */
export function openItem(kind: ContentKind, id: string) {
  const { route, param } = contentKinds[kind]
  RootNavigation.navigate(route, { [param]: id } as never)
}
