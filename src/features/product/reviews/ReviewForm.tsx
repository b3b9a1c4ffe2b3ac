import { StyleSheet } from 'react-native'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useForm } from '@/toolkit/forms/useForm'
import { colors } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import { StarRating } from '@/toolkit/ui/choices/StarRating'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { reviewLimits } from '../rules/reviewLimits'
import type { ReviewDraft, Reviews } from './useReviews'

const blank: ReviewDraft = { type: '', description: '', rating: 0, photos: [] }

const whereBought = 'Where did you purchase this product?'

const places = [
  { label: 'Vicinora', value: '1' },
  { label: 'Other', value: '2' },
]

interface Props {
  productName: string
  /** Leaves out the text and the stars. */
  isPhotoOnly: boolean
  send: (draft: ReviewDraft) => ReturnType<Reviews['add']>
  onSent: () => void
}

/** Stays as it is until the server has taken the review. */
export function ReviewForm({ productName, isPhotoOnly, send, onSent }: Props) {
  const missing = isPhotoOnly ? 'Please Select Type' : 'Please Select Type and enter the description'

  const { field, submit, isBusy } = useForm({
    initial: blank,
    rules: ({ type, description, photos }) => [
      [type !== '', missing, 'type'],
      [isPhotoOnly || description !== '', missing, 'description'],
      [!isPhotoOnly || photos.length > 0, 'Please select minimum 1 image', 'photos'],
    ],
    send: async (draft) => {
      const outcome = await underLoader(send(draft))
      if (!outcome.ok) return outcome
      onSent()
      toast('Review Added', { type: 'success' })
    },
  })
  const rating = field('rating')

  return (
    <Column gap={12}>
      <Column gap={4}>
        <Text weight="bold" align="center">
          {productName}
        </Text>
        {!isPhotoOnly && (
          <Text variant="note" color="secondary" align="center">
            Your opinion matters ! Please rate the product and share your experience by giving it a star rating.
          </Text>
        )}
      </Column>

      <Column>
        <Text variant="title">{whereBought}</Text>
        <RadioGroup label={whereBought} items={places} {...field('type')} />
      </Column>

      {!isPhotoOnly && (
        <>
          <TextField
            label="Write Review"
            placeholder="Write Review"
            multiline
            lines={4}
            maxLength={reviewLimits.characters}
            {...field('description')}
          />
          <Row justify="center">
            <StarRating halves value={rating.value} onChange={rating.onChange} />
          </Row>
        </>
      )}

      <MediaField max={reviewLimits.photos} variant="smallGrid" empty={<NoFileChosen />} {...field('photos')} />
      <Text variant="note" color="secondary" align="center">
        Share your photos of the products in action ! Your snapshots help others see it in real life and boost their
        confidence. Upload your awesome pics and inspire the community.
      </Text>

      <AppButton label="Submit Review" busy={isBusy} onPress={submit} />
    </Column>
  )
}

const NoFileChosen = () => (
  <Row align="stretch" radius="field" style={styles.bar}>
    <Row ground="chosen" padX={12}>
      <Text variant="title">Choose File</Text>
    </Row>
    <Row fill padX={12}>
      <Text color="placeholder">No File Chosen</Text>
    </Row>
  </Row>
)

const styles = StyleSheet.create({
  bar: { height: 48, borderWidth: 1, borderColor: colors.border, overflow: 'hidden' },
})
