import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'
import { sendClick } from '@/toolkit/outside/sendClick'
import type { IconName } from '@/toolkit/theme/icons'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { useStartCreating } from '../useStartCreating'
import { useStartListing } from '../useStartListing'

/** The button with the menu of everything that people can post. */
export function CreateMenu() {
  const dispatch = useAppDispatch()
  const startCreating = useStartCreating()
  const { openFormIfAllowed } = useStartListing()
  const [isOpen, setOpen] = useState(false)

  const open = () => {
    void dispatch(sendClick('plusmenu', 'plusmenu'))
    setOpen(true)
  }

  const entry = (label: string, icon: IconName, click: [type: string, button: string], start: () => void) => ({
    label,
    icon,
    onPress: () => {
      void dispatch(sendClick(...click))
      start()
    },
  })
  const form = (open: () => void) => () => startCreating(open)

  return (
    <>
      <IconButton icon="user-plus" size={24} label="Create" onPress={open} />
      <ActionSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        actions={[
          entry(
            'Post',
            'pencil',
            ['post', 'create'],
            form(() => RootNavigation.push('FeedAdd')),
          ),
          entry(
            'Create Event',
            'calendar-plus',
            ['event', 'create'],
            form(() => RootNavigation.push('CreateEventPage')),
          ),
          entry(
            'Add Business',
            'building-store',
            ['business', 'businesslist'],
            form(() => RootNavigation.push('AddBussiness')),
          ),
          entry('Sell Item', 'tag', ['product', 'productlist'], openFormIfAllowed),
        ]}
      />
    </>
  )
}
