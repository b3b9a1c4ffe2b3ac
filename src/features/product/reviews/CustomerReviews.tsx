import { Fragment } from 'react'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Section } from '@/toolkit/ui/layout/Section'
import type { Review } from './readReview'
import { ReviewCard } from './ReviewCard'

export const CustomerReviews = ({ reviews }: { reviews: Review[] }) => (
  <Section title="Customer Reviews">
    {reviews.length > 0 && (
      <Column gap={12}>
        {reviews.map((review, index) => (
          <Fragment key={review.id}>
            {index > 0 && <Divider />}
            <ReviewCard review={review} />
          </Fragment>
        ))}
      </Column>
    )}
  </Section>
)
