import { CommentSamples } from './CommentSamples'

export default function ContentSamples() {
  return <CommentSamples />
}
