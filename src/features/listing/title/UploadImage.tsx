import type { ScreenProps } from '@/navigation/routes'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListingMedia } from './ListingMedia'

/** The draft's media on a page of their own. Nothing leads here. */
export default function UploadImage(_: ScreenProps<'uploadImage'>) {
  return (
    <Column fill ground="surface">
      <HeaderBar title="Images" />
      <KeyboardPage>
        <ListingMedia />
      </KeyboardPage>
    </Column>
  )
}
