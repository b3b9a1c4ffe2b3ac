import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { sendClick } from '@/toolkit/outside/sendClick'
import type { IconName } from '@/toolkit/theme/icons'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { useStartCreating } from '../useStartCreating'
import { useStartListing } from '../useStartListing'
import { useStartNew } from '../useStartNew'

/** The button with the menu of everything that people can post. */
export function CreateMenu() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const startCreating = useStartCreating()
  const startNew = useStartNew()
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
            form(() => startNew('post')),
          ),
          entry(
            'Create Event',
            'calendar-plus',
            ['event', 'create'],
            form(() => startNew('event')),
          ),
          entry(
            'Add Business',
            'building-store',
            ['business', 'businesslist'],
            form(() => navigation.navigate('AddBussiness')),
          ),
          entry('Sell Item', 'tag', ['product', 'productlist'], openFormIfAllowed),
        ]}
      />
    </>
  )
}
