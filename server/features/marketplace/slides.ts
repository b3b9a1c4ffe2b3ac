/*
 * Lists the slides of the home page and counts their views, both open to guests, and plants three
 * demo slides. The table holds the name of an image, which becomes an address only when the slides
 * are read.
 */
import { slidersApi } from '@/core/api/endpoints'
import type { SlideRecord } from '@/features/marketplace/types'
import { anyone, noLongerExists } from '../../api/endpoints'
import { id } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import { advertPhotos } from '../../photos'
import type { Seed } from '../../storage/seed'

/** No screen of this app draws them yet: other programs can. */
export const slideEndpoints = [
  anyone(slidersApi.HOME_SLIDER, {}, ({ db }) =>
    db
      .all<SlideRecord>('SELECT slider_id, image, title, link FROM slide ORDER BY rowid')
      .map((slide) => ({ ...slide, image: uploadAddress(slide.image) })),
  ),

  anyone(slidersApi.SLIDER_VIEW_COUNT_INCREASE, { slider_id: id }, ({ db, fields }) => {
    // The database adds the 1 itself, so views counted at the same time don't overwrite each
    // other. No changed row means that no slide has this id.
    const { changes } = db.run('UPDATE slide SET views = views + 1 WHERE slider_id = ?', fields.slider_id)
    if (!changes) throw noLongerExists()
  }),
]

const slides = [
  ['first-tulips', 'The first tulips are in', 'valegarden'],
  ['warm-bread', 'Warm bread from seven', 'ferrarobakes'],
  ['bike-check', 'Spring check for every bike', 'grantcycles'],
] as const

export const demoSlides: Seed = {
  name: 'slides of the home page',
  plant(db) {
    // The list is read by rowid, so the slides appear in the order in which they are planted.
    for (const [photo, title, site] of slides) {
      const image = advertPhotos[photo]
      db.insert('slide', { slider_id: db.newId(), image, title, link: `https://${site}.example` })
    }
  },
}
