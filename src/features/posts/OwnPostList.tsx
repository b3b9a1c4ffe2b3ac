import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import type { Boosting } from '@/features/boost/useBoost'
import { useStartCreating } from '@/features/header/useStartCreating'
import { List, type ListContent } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { deletePost } from './deletePost'
import { OwnPostCard } from './mine/OwnPostCard'
import { OwnPostsSkeleton } from './mine/OwnPostsSkeleton'
import type { OwnPost } from './readOwnPost'

interface Props {
  list: ListContent<OwnPost>
  emptyText: string
  boosting?: Boosting
  /** Shares a post into communities. */
  onShare?: (post_id: string) => void
  /** For somebody else's posts: there is no menu. */
  isReadOnly?: boolean
}

/** The posts of one author, with their states and the menu of what the author can do with them. */
export function OwnPostList({ list, emptyText, boosting, onShare, isReadOnly }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const startCreating = useStartCreating()
  const [chosenId, setChosenId] = useState('')
  const [isMenuOpen, setMenuOpen] = useState(false)

  const openMenu = (post_id: string) => {
    setChosenId(post_id)
    setMenuOpen(true)
  }
  const edit = () => startCreating(() => navigation.navigate('FeedAdd', { story_id: chosenId }))
  return (
    <>
      <List
        list={list}
        layout="cards"
        skeleton={<OwnPostsSkeleton />}
        empty={{ picture: AppImages.noPosts, text: emptyText }}
      >
        {(post) => (
          <OwnPostCard post={post} boosting={boosting} onMenu={isReadOnly ? undefined : () => openMenu(post.post_id)} />
        )}
      </List>
      <ActionSheet
        visible={isMenuOpen}
        onClose={() => setMenuOpen(false)}
        actions={[
          { label: 'Edit', icon: 'pencil', onPress: edit },
          ...(onShare
            ? [{ label: 'Share Community', icon: 'users-group', onPress: () => onShare(chosenId) } as const]
            : []),
          { label: 'Delete', icon: 'trash', destructive: true, onPress: () => dispatch(deletePost(chosenId)) },
        ]}
      />
    </>
  )
}
