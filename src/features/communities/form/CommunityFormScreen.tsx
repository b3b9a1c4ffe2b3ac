import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useCategoryFee } from '@/features/boost/useCategoryFee'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TagField } from '@/toolkit/ui/fields/TagField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Heading } from '@/toolkit/ui/text/Heading'
import { useCommunityDraft } from '../communityFormSlice'
import { getAllCategory } from '../requests'
import { communityRules, longestName } from '../rules/communityRules'
import { saveCommunity } from './saveCommunity'
import { useSuccessCard } from './useSuccessCard'

const groupArray = [
  { label: 'Active', value: '1' },
  { label: 'Deactivate', value: '0' },
] as const

/** Where a community gets its name, its picture and its words. Who may join, and where it applies, has its own page. */
export default function CommunityFormScreen({ navigation }: ScreenProps<'CommunityForm'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const { draft, onChange } = useCommunityDraft()
  const isNarrow = useIsNarrow()
  const isEdit = draft.otherCommunityDetail !== null
  const afterSave = useSuccessCard({ isEdit })
  const payAndSave = useCategoryFee(() => getAllCategory())

  const openSettings = (selectType: 0 | 1, checksFirst?: boolean) =>
    navigation.navigate('MoreOptions', { selectType, checksFirst })

  const form = useForm({
    draft,
    onChange,
    rules: communityRules,
    elsewhere: { zipCode: () => openSettings(0, true), questionnaire: () => openSettings(1, true) },
    send: ({ category, groupName, otherCommunityDetail }) => {
      const item = { category_id: category, title: groupName, hasPaid: !!otherCommunityDetail?.paidDetails?.id }
      return payAndSave(item, (...terms) => dispatch(saveCommunity(...terms)), afterSave.begin)
    },
  })
  const { field } = form

  useEffect(() => {
    void dispatch(fetchSettings())
  }, [dispatch])

  const footer = (
    <BottomBar>
      <AppButton
        fill
        icon={isNarrow ? undefined : 'plus'}
        label={isEdit ? 'Edit Community' : 'Create Community'}
        disabled={form.isBusy || afterSave.isSaved}
        onPress={form.submit}
      />
      <AppButton
        kind="text"
        icon={isNarrow ? undefined : 'dots'}
        label="More options"
        onPress={() => openSettings(0)}
      />
    </BottomBar>
  )
  const image = field('image')

  return (
    <Column fill ground="surface">
      <HeaderBar title="Community form" hasLongTitle />
      {user && (
        <KeyboardPage footer={footer}>
          <TextField label="Community name*" maxLength={longestName} {...field('groupName')} />
          <Row gap={16} justify="between">
            <Heading>Image*</Heading>
            <MediaField
              variant="smallGrid"
              hideNote
              max={1}
              value={image.value ? [image.value] : []}
              error={image.error}
              onChange={([picture = null]) => image.onChange(picture)}
            />
          </Row>
          <SelectField label="Community*" title="Community" items={groupArray} {...field('group')} />
          <RichTextField label="Description" placeholder="Description" {...field('description')} />
          <TagField label="Tag" {...field('tagArray')} />
          <Column gap={4}>
            <Heading>Quick actions for hosts</Heading>
            <ListRow icon="lock" title="Privacy Policy" onPress={() => openSettings(0)} />
            <ListRow icon="help-circle" title="Add Questionnaire" onPress={() => openSettings(1)} />
          </Column>
        </KeyboardPage>
      )}
      {afterSave.overlays}
    </Column>
  )
}
