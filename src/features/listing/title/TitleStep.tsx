import { useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Text } from '@/toolkit/ui/text/Text'
import { isEditing } from '../addProductSlice'
import { useEditLoad } from '../edit/useEditLoad'
import { ListingStep } from '../ListingStep'
import { longestTitle, titleRules } from '../rules/itemRules'
import type { ListingDraft } from '../types'
import { useFreshSettings } from '../useFreshSettings'
import { useStepForm } from '../useStepForm'
import { ListingMedia } from './ListingMedia'

const rules = ({ productTitle, uploadImage }: ListingDraft): FieldRule<keyof ListingDraft>[] => [
  ...titleRules(productTitle),
  [uploadImage.length > 0, 'Minimum of 1 images are mandatory.', 'uploadImage'],
]

/** Title, photos and videos. An edit begins here. */
export default function TitleStep({ navigation, route }: ScreenProps<'addDetail2'>) {
  const isLoading = useEditLoad(route.params?.product_id)
  const isEdit = useAppSelector(isEditing)
  const form = useStepForm(rules)
  const openDescription = form.checked(() => navigation.navigate('addDetail3'))

  // They decide which steps follow.
  useFreshSettings()

  if (isLoading) {
    return (
      <Column fill ground="surface">
        <HeaderBar title="Edit your item" hasLongTitle />
        <SkeletonRows rows={3} pictureSize={0} />
      </Column>
    )
  }
  return (
    <ListingStep title={isEdit ? 'Edit your item' : 'List your item'}>
      <KeyboardPage gap={24} footer={<FormBar label="Next" onPress={openDescription} />}>
        <TextField label="Title" placeholder="Add title" maxLength={longestTitle} {...form.field('productTitle')} />
        <Column gap={8}>
          <Text variant="title">Images</Text>
          <ListingMedia error={form.field('uploadImage').error} />
        </Column>
      </KeyboardPage>
    </ListingStep>
  )
}
