import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { Field } from '@/toolkit/ui/fields/Field'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { ScheduleField } from '@/toolkit/ui/fields/ScheduleField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { useKeyboardShown } from '@/toolkit/ui/keyboard/useKeyboardShown'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { usePhotoPicker } from '@/toolkit/ui/media/usePhotoPicker'
import type { MediaItem } from '@/toolkit/upload/types'
import { tagRules, mostPostMedia, postTitleRules } from '../rules/writing'
import { usePostDraft } from './postFormSlice'
import { PostPlace } from './PostPlace'
import { RoundAction } from './RoundAction'
import { savePost } from './savePost'
import { Shortcuts } from './Shortcuts'
import { useSharingAfterSave } from './useSharingAfterSave'

/** The form itself: what the post says and shows, where it is from, and the ways to all else that can be posted. */
export function PostForm({ startsInField }: { startsInField?: boolean }) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const post = usePostDraft()
  const isEdit = post.draft.storyid !== ''
  const share = useSharingAfterSave({ isNew: !isEdit })

  const form = useForm({
    ...post,
    rules: (draft) => [...postTitleRules(draft.feedTitle), ...tagRules(draft)],
    send: async () => {
      const saved = await underLoader(dispatch(savePost()))
      if (saved.ok) return { next: () => share.open(saved.story_id) }
      const { message, field } = saved
      return message ? { message, field } : saved
    },
  })
  const media = form.field('uploadImage')
  const hasMedia = media.value.length > 0
  // These fields stand in the tag step.
  const tagError = (['taggedItem', 'addUrl', 'selectCategory', 'button'] as const)
    .map((name) => form.field(name).error)
    .find(Boolean)

  const [isFolded, setFolded] = useState(hasMedia)
  const changeMedia = (items: MediaItem[]) => {
    media.onChange(items)
    if (items.length > media.value.length) setFolded(true)
    if (items.length === 0) setFolded(false)
  }
  const picker = usePhotoPicker({
    max: mostPostMedia,
    maxVideos: mostPostMedia,
    onPick: (added) => changeMedia([...media.value, ...added]),
  })
  const isTyping = useKeyboardShown()
  const choosePlace = () =>
    navigation.navigate('getCurrentLocation', { isFromPostForm: true, zipCode: post.draft.place?.zip })

  useDraftGuard()

  return (
    <Column fill ground="surface">
      <HeaderBar
        title={isEdit ? 'Edit post' : 'Create post'}
        hasWideControls
        right={
          <>
            <ScheduleField {...form.field('schedule')} isEdit={isEdit} />
            <AppButton kind="header" label="Post" disabled={form.isBusy} onPress={form.submit} />
          </>
        }
      />
      <KeyboardPage gap={16}>
        <RichTextField
          variant="inPage"
          label="Title"
          placeholder="Spot and Share!"
          autoFocus={startsInField}
          {...form.field('feedTitle')}
        />
        {hasMedia && (
          <MediaField
            {...media}
            onChange={changeMedia}
            max={mostPostMedia}
            videosBelow={mostPostMedia}
            variant="strip"
          />
        )}
        <PostPlace />
        <Field error={tagError}>
          <Row gap={12}>
            {!hasMedia && <RoundAction icon="photo" label="Upload Image" onPress={picker.openAtOnce} />}
            <RoundAction icon="map-pin" label="Change location" onPress={choosePlace} />
            <Row fill justify="end">
              <AppButton kind="outline" icon="tag" label="Tag it" onPress={() => navigation.navigate('FeedAdd2')} />
            </Row>
          </Row>
        </Field>
        <Shortcuts isFolded={isFolded || (isTyping && !hasMedia)} onFold={setFolded} />
      </KeyboardPage>
      {picker.sheet}
      {share.sheet}
    </Column>
  )
}
