import { mediaOf, type MediaFields } from '@/toolkit/rules/media'
import { givenText, isGiven } from '@/toolkit/rules/presence'
import { typeNames } from '../rules/writing'
import type { DealChoice, EventChoice, JobChoice, PostTag, ProductChoice, StoryToEdit, TaggedThing } from './types'

const thing = (kind: TaggedThing['kind'], id: string, name: string | undefined, picture: MediaFields): TaggedThing => ({
  kind,
  id,
  // The server may send no more than its id and picture.
  name: givenText(name) || typeNames[kind],
  media: mediaOf(picture, kind)[0],
})

export const readProductChoice = ({ product_id, Product_name, image, video_thumb }: ProductChoice) =>
  thing('product', product_id, Product_name, { image, video_thumb })

export const readEventChoice = ({ event_id, event_name, image }: EventChoice) =>
  thing('event', event_id, event_name, { image })

export const readDealChoice = ({ deals_id, deals_name, image }: DealChoice) =>
  thing('deal', deals_id, deals_name, { image })

export const readJobChoice = ({ id, title, company_logo }: JobChoice) =>
  thing('job', id, title, { image: company_logo })

/** The tag of a stored post. */
export function readTag(story: StoryToEdit): PostTag | null {
  const { productDetail: product, eventDetail: event, dealsDetail: deal, jobDetail: job } = story
  if (story.tag_deals === '1' && isGiven(deal)) return readDealChoice(deal)
  if (story.tag_event === '1' && isGiven(event)) return readEventChoice(event)
  if (story.tag_job === '1' && isGiven(job))
    return thing('job', job.job_id, job.job_name, { image: story.company_logo })
  if (story.tag_product === '1' && isGiven(product)) return readProductChoice(product)
  if (story.tag_store === '1') return { kind: 'store' }
  return story.add_url === '1' ? { kind: 'url' } : null
}
