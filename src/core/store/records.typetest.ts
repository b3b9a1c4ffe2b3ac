import { recordKind } from './recordKind'
import { setMark } from './setMark'

type Post = { id: string; title: string; liked: boolean; likes: number }

const idOf = ({ id }: Post) => id
const posts = recordKind<Post>('post', { idOf, counts: { liked: 'likes' } })
const send = async () => ({ ok: true })

setMark(posts, '1', 'liked', true, send)
// @ts-expect-error A mark is a field that is true or false.
setMark(posts, '1', 'title', true, send)
// @ts-expect-error The kind has no such field.
posts.changed('1', { saved: true })
// @ts-expect-error A count is a number.
recordKind<Post>('post', { idOf, counts: { liked: 'title' } })
