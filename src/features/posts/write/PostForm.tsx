import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { ScheduleField } from '@/toolkit/ui/fields/ScheduleField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { useKeyboardShown } from '@/toolkit/ui/keyboard/useKeyboardShown'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { usePhotoPicker } from '@/toolkit/ui/media/usePhotoPicker'
import type { MediaItem } from '@/toolkit/upload/types'
import { linkRules, mostPostMedia, postTitleRules } from '../rules/writing'
import { usePostDraft } from './postFormSlice'
import { PostPlace } from './PostPlace'
import { RoundAction } from './RoundAction'
import { savePost } from './savePost'
import { Shortcuts } from './Shortcuts'
import type { PostDraft } from './types'
import { useSharingAfterSave } from './useSharingAfterSave'

interface Props {
  /** What the draft began with. */
  before: PostDraft
  /** The community from which a new post was begun. */
  communityId?: string
}

/** All that was entered, to compare. */
const contentOf = ({ attempt_id, ...entered }: PostDraft) => JSON.stringify(entered)

/** The form itself: what the post says and shows, where it is from, and the ways to all else that can be posted. */
export function PostForm({ before, communityId }: Props) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const isEdit = before.storyid !== ''
  const share = useSharingAfterSave({ isNew: !isEdit, communityId })

  const form = useForm({
    ...usePostDraft(),
    rules: (draft) => [...postTitleRules(draft.feedTitle), ...linkRules(draft)],
    send: async () => {
      const saved = await underLoader(dispatch(savePost()))
      if (saved.ok) return { next: () => share.open(saved.story_id) }
      return saved.message ? { message: saved.message } : saved
    },
  })
  const media = form.field('uploadImage')
  const hasMedia = media.value.length > 0

  const [isFolded, setFolded] = useState(hasMedia)
  const changeMedia = (items: MediaItem[]) => {
    media.onChange(items)
    if (items.length > media.value.length) setFolded(true)
    if (items.length === 0) setFolded(false)
  }
  const picker = usePhotoPicker({ max: mostPostMedia, maxVideos: mostPostMedia, onPick: changeMedia })
  const isTyping = useKeyboardShown()

  useDiscardGuard(!share.isOpen && contentOf(form.values) !== contentOf(before))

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
        <RichTextField variant="inPage" label="Title" placeholder="Spot and Share!" {...form.field('feedTitle')} />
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
        <Row gap={12}>
          {!hasMedia && <RoundAction icon="photo" label="Upload Image" onPress={picker.openAtOnce} />}
          <RoundAction
            icon="map-pin"
            label="Change location"
            onPress={() => navigation.navigate('getCurrentLocation', { isFromPostForm: true })}
          />
          <Row fill justify="end">
            <AppButton kind="outline" icon="tag" label="Tag it" onPress={() => navigation.navigate('FeedAdd2')} />
          </Row>
        </Row>
        <Shortcuts isFolded={isFolded || (isTyping && !hasMedia)} onFold={setFolded} />
      </KeyboardPage>
      {picker.sheet}
      {share.sheet}
    </Column>
  )
}
