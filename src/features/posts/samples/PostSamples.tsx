import { useState } from 'react'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { Group, Wide } from '@/toolkit/samples/Group'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { PostCard } from '../PostCard'
import { PostCardSkeleton } from '../PostCardSkeleton'
import { postKind } from '../postKind'
import { readPost } from '../readPost'
import { getSellerPosts } from '../requests'

/** Neighbours of the demo data. */
const authors = { Ingrid: '104', Theo: '101', Amara: '102', Oliver: '106', Rosa: '119' }
const variants = ['feed', 'store', 'tab', 'community'] as const

const community = {
  community_id: '701',
  community_name: 'Maplewood Makers',
  community_image: '',
  is_paid: '1',
}

export default function PostSamples() {
  const [author, setAuthor] = useState<keyof typeof authors>('Ingrid')
  const [variant, setVariant] = useState<(typeof variants)[number]>('feed')
  const list = useList({
    key: `samples ${author} ${variant}`,
    kind: postKind,
    load: () => getSellerPosts({ seller_id: authors[author] }),
    read: (row) => readPost(variant === 'community' ? { ...row, ...community } : row, 'FeedItemType'),
  })

  return (
    <Group title="PostCard, usePostActions">
      <Row wrap gap={8}>
        {(Object.keys(authors) as (keyof typeof authors)[]).map((name) => (
          <Chip key={name} label={name} chosen={name === author} onPress={() => setAuthor(name)} />
        ))}
      </Row>
      <Row wrap gap={8}>
        {variants.map((name) => (
          <Chip key={name} label={name} chosen={name === variant} onPress={() => setVariant(name)} />
        ))}
      </Row>
      <Wide>
        <Column style={{ height: 720 }}>
          <List list={list} layout="cards" skeleton={<PostCardSkeleton />} empty={{ text: 'No Feed To Display' }}>
            {(post) => <PostCard post={post} variant={variant} />}
          </List>
        </Column>
      </Wide>
    </Group>
  )
}
