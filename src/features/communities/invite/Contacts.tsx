import type { ScreenProps } from '@/navigation/routes'
import { downloadLink } from '@/toolkit/outside/shareApp'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { InviteCard } from './InviteCard'

/** Passes the app itself on to friends. */
export default function Contacts(_: ScreenProps<'Contacts'>) {
  return (
    <Column fill ground="page">
      <HeaderBar title="Contacts" />
      <Column pad={10}>
        <InviteCard link={downloadLink} />
      </Column>
    </Column>
  )
}
