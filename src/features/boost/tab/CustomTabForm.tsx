import { useState } from 'react'
import { PremiumMark } from '@/features/people/UserBadges'
import type { ScreenProps } from '@/navigation/routes'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Disabled } from '@/toolkit/ui/layout/Disabled'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { GoPremiumModal } from '../GoPremiumModal'
import { getCustomTabData } from '../ownTab'
import { longestTabTitle } from '../rules'
import type { CustomTab } from '../types'
import { saveTab } from './saveTab'

/** Where a member names the extra tab of their store page, and switches it on or off. */
export default function CustomTabForm({ navigation }: ScreenProps<'CustomTabForm'>) {
  const tab = useRequest(getCustomTabData)
  const [isHelpShown, setHelpShown] = useState(false)

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Premium Tab"
        titleIcon={<PremiumMark />}
        right={<HelpButton onPress={() => setHelpShown(true)} />}
      />
      <Placeholder request={tab} skeleton={<SkeletonRows pictureSize={0} />}>
        <TabFields saved={tab.data} onCancel={navigation.goBack} />
      </Placeholder>
      <GoPremiumModal visible={isHelpShown} onClose={() => setHelpShown(false)} />
    </Column>
  )
}

function TabFields({ saved, onCancel }: { saved: CustomTab | null; onCancel: () => void }) {
  const [isSaved, setSaved] = useState(false)
  const form = useForm({
    initial: { name: saved?.name ?? '', isActive: !!saved?.isActive },
    rules: ({ name }) => [[name.trim() !== '', 'Please enter Tab Title.', 'name']],
    send: async (values, set) => {
      const outcome = await saveTab(values)
      if (outcome.ok && outcome.data) {
        set({ name: outcome.data.name })
        setSaved(true)
      }
      return outcome
    },
  })
  useDiscardGuard(form.hasChanged)
  const { isActive } = form.values

  return (
    <KeyboardPage
      footer={
        <BottomBar>
          <AppButton fill label="Submit" busy={form.isBusy} onPress={form.submit} />
          <AppButton fill kind="secondary" label="Cancel" onPress={onCancel} />
        </BottomBar>
      }
    >
      {/* Also while it is sent: the locked form has to show what was saved. */}
      <Disabled when={isSaved || form.isBusy}>
        <Column gap={16}>
          <TextField label="Title" maxLength={longestTabTitle} {...form.field('name')} onSubmit={form.submit} />
          <Row gap={8}>
            <Column fill>
              <Chip kind="option" label="Active" chosen={isActive} onPress={() => form.set({ isActive: true })} />
            </Column>
            <Column fill>
              <Chip kind="option" label="Inactive" chosen={!isActive} onPress={() => form.set({ isActive: false })} />
            </Column>
          </Row>
        </Column>
      </Disabled>
    </KeyboardPage>
  )
}
