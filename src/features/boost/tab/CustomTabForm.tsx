import { useState } from 'react'
import { isSame } from '@/core/isSame'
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
import { draftOf, saveTab, type TabDraft } from './saveTab'

/** Where a member names the extra tab of their store page, and switches it on or off. */
export default function CustomTabForm({ navigation }: ScreenProps<'CustomTabForm'>) {
  const tab = useRequest(getCustomTabData, '', { loadsOnce: true })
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
  const stored = draftOf(saved)
  const form = useForm({
    // It holds only what is changed, and so undoes nothing of another device.
    initial: {} as Partial<TabDraft>,
    rules: ({ name = stored.name }) => [[name.trim() !== '', 'Please enter Tab Title.', 'name']],
    send: async (changed, set) => {
      const outcome = await saveTab(changed)
      if (outcome.ok && outcome.data) {
        set({ name: outcome.data.name })
        setSaved(true)
      }
      return outcome
    },
  })
  const shown = { ...stored, ...form.values }
  useDiscardGuard(form.hasChanged && !isSame(shown, stored))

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
          <TextField
            label="Title"
            maxLength={longestTabTitle}
            {...form.field('name')}
            value={shown.name}
            onSubmit={form.submit}
          />
          <Row gap={8}>
            <Column fill>
              <Chip kind="option" label="Active" chosen={shown.isActive} onPress={() => form.set({ isActive: true })} />
            </Column>
            <Column fill>
              <Chip
                kind="option"
                label="Inactive"
                chosen={!shown.isActive}
                onPress={() => form.set({ isActive: false })}
              />
            </Column>
          </Row>
        </Column>
      </Disabled>
    </KeyboardPage>
  )
}
