import { useNavigation } from '@react-navigation/native'
import { useAppDispatch, useSettings, useUser } from '@/core/store/hooks'
import { openInquiry } from '@/features/people/openInquiry'
import { isGateOpen } from '@/core/session/rules'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Row } from '@/toolkit/ui/layout/Box'
import type { Post } from '../types'

/** The ways on from a post: to its author, and to what it is about. */
export function PageButtons({ post, onButton }: { post: Post; onButton: () => void }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const settings = useSettings()
  const isOwn = useUser()?.user_id === post.author.user_id
  const showsContact = !isOwn && isGateOpen(settings, 'contact_us', post.author.isPremium)
  if (!showsContact && !post.button) return null

  const inquiry = { isFrom: 'Post', seller_id: post.author.user_id, type_id: post.item_id } as const
  return (
    <Row gap={8} justify="end" style={{ paddingBottom: 12 }}>
      {showsContact && (
        <AppButton
          kind="secondary"
          label="Contact us"
          onPress={() => void dispatch(openInquiry(inquiry, navigation))}
        />
      )}
      {post.button ? <AppButton label={post.button} onPress={onButton} /> : null}
    </Row>
  )
}
