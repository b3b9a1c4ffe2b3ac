import { useRef, useState } from 'react'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import type { Loading } from '@/toolkit/screens/useLoader'
import { AppButton } from '../buttons/AppButton'
import { IconButton } from '../buttons/IconButton'
import { BottomBar } from '../layout/BottomBar'
import { HeaderBar } from '../layout/HeaderBar'
import { ModalContainer } from '../overlays/ModalContainer'
import type { OverlayProps } from '../overlays/Overlay'
import { CategoryList, type Category, type CategoryListProps } from './CategoryList'
import { CategorySkeletons } from './CategorySkeletons'

interface Props<Item extends Category> extends OverlayProps, CategoryListProps<Item> {
  title: string
  /** Brings the items, if they may still be on their way. */
  request?: Loading
  /** The search text is still there at the next opening. */
  keepSearch?: boolean
}

/** The categories to pick from, above the whole screen. A pick closes it, and so does a reset. */
export function CategorySheet<Item extends Category>(props: Props<Item>) {
  const { visible, onClose, onClosed, title, request, keepSearch, onPick, onReset, ...list } = props
  const [search, setSearch] = useState('')
  const wasDone = useRef(false)

  const pick = (item: Item) => {
    onPick(item)
    onClose()
  }
  const reset = () => {
    onReset?.()
    onClose()
  }
  /** Leaves all as it is, the search text too. */
  const done = () => {
    wasDone.current = true
    onClose()
  }
  // Not before it is out of sight, or the rows would jump while it slides away.
  const tidyUp = () => {
    if (!keepSearch && !wasDone.current) setSearch('')
    wasDone.current = false
    onClosed?.()
  }

  const choices = (
    <CategoryList
      {...list}
      search={{ value: search, onChange: setSearch }}
      onPick={pick}
      leadsOn={false}
      hasPictures={false}
    />
  )
  return (
    <ModalContainer aboveKeyboard label={title} visible={visible} onClose={onClose} onClosed={tidyUp}>
      <HeaderBar title={title} hasBack={false} right={<IconButton icon="x" label="Close" onPress={onClose} />} />
      {request && !list.items.length ? (
        <Placeholder request={request} skeleton={<CategorySkeletons hasPictures={false} />}>
          {choices}
        </Placeholder>
      ) : (
        choices
      )}
      {onReset && (
        <BottomBar>
          <AppButton fill kind="secondary" label="RESET" onPress={reset} />
          <AppButton fill label="DONE" onPress={done} />
        </BottomBar>
      )}
    </ModalContainer>
  )
}
