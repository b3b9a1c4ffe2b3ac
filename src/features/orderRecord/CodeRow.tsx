import { useState } from 'react'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  /** Of the row, and of the dialog that it opens. */
  label: string
  title: string
  code: string
  /** The address of its QR picture. */
  picture: string
}

/** A row at the foot of a card, for showing a hand-over code to a shop or a driver. */
export function CodeRow({ label, title, code, picture }: Props) {
  const [isOpen, setOpen] = useState(false)
  return (
    <Column style={{ marginBottom: -12 }}>
      <Divider />
      <ListRow icon="qrcode" title={label} onPress={() => setOpen(true)} />
      <Dialog title={title} visible={isOpen} onClose={() => setOpen(false)}>
        <Column align="center" gap={12} padY={12}>
          <AppImage source={picture} label="QR code" bare style={{ width: 150, height: 150 }} />
          <Text variant="display" selectable>
            {code}
          </Text>
        </Column>
      </Dialog>
    </Column>
  )
}
