import { useState } from 'react'
import { copyText, openPhone, openWebLink } from '@/toolkit/outside/openLinks'
import type { IconName } from '@/toolkit/theme/icons'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Text } from '@/toolkit/ui/text/Text'
import type { storeContent } from './storeContent'

type Contacts = Pick<ReturnType<typeof storeContent>, 'mail' | 'phone' | 'contactPage' | 'whatsapp' | 'messenger'>

/** The ways to reach a seller, each as an icon. */
export function ContactIcons({ contacts }: { contacts: Contacts }) {
  const { mail, phone, contactPage, whatsapp, messenger } = contacts
  const [isMailOpen, setMailOpen] = useState(false)

  return (
    <Row gap={16}>
      {!!mail && <Contact icon="mail" label="Mail" onPress={() => setMailOpen(true)} />}
      {!!phone && (
        <Contact
          icon="phone"
          label="Phone"
          onPress={() => void (contactPage ? openWebLink(contactPage) : openPhone(phone))}
        />
      )}
      {!!whatsapp && <Contact icon="brand-whatsapp" label="WhatsApp" onPress={() => void openPhone(whatsapp)} />}
      {!!messenger && <Contact icon="brand-messenger" label="Messenger" onPress={() => void openWebLink(messenger)} />}
      <MailDialog mail={mail} visible={isMailOpen} onClose={() => setMailOpen(false)} />
    </Row>
  )
}

const Contact = (props: { icon: IconName; label: string; onPress: () => void }) => <IconButton size={24} {...props} />

/** Shows an address, which many people want to copy into the mail program of another device. */
function MailDialog({ mail, visible, onClose }: { mail: string; visible: boolean; onClose: () => void }) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  return (
    <Dialog title="Mail" visible={visible} onClose={onClose} onClosed={onClosed}>
      <Column gap={16}>
        <Text selectable>{`Mail : ${mail}`}</Text>
        <AppButton label="Copy" onPress={() => closeThen(() => void copyText(mail, 'Copy Mail.'))} />
      </Column>
    </Dialog>
  )
}
