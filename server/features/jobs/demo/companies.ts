import { shopPhotos } from '../../../photos'
import type { Neighbour } from '../../accounts/demoPeople'

export interface DemoCompany {
  name: string
  /** Its web site is at this name. */
  site?: string
  logo?: string
  about?: string
}

/** The company that a neighbour hires for. Those who aren't named here hire for themselves. */
export const companies: { [Poster in Neighbour]?: DemoCompany } = {
  theo: {
    name: 'Lindqvist Stoneware',
    site: 'lindqviststoneware',
    logo: shopPhotos.pottery,
    about:
      'A pottery of three wheels and two kilns on Oak Road. We throw, glaze and ship stoneware for the kitchen table.',
  },
  ingrid: {
    name: 'Vale Garden',
    site: 'valegarden',
    logo: shopPhotos['garden-centre'],
    about: 'A nursery behind the house.',
  },
  marta: {
    name: 'Second Home',
    site: 'secondhome',
    about: 'We find old furniture, mend it and bring it back into use.',
  },
  oliver: {
    name: 'Grant Cycles',
    site: 'grantcycles',
    logo: shopPhotos['bike-shop'],
    about:
      'A workshop for used bikes. Five stands, one coffee machine, and a test ride round the reservoir every day at four.',
  },
  priya: { name: 'Nair Wardrobe', site: 'nairwardrobe', logo: shopPhotos['clothes-shop'] },
  lucia: {
    name: 'Ferraro Bakes',
    site: 'ferrarobakes',
    logo: shopPhotos.bakery,
    about: 'Bread from seven and cakes to order. Two ovens, four people and a queue on Saturdays.',
  },
  jonas: {
    name: 'Weber Sound and Screen',
    site: 'webersound',
    about: 'Repairs of everything that has a speaker or a lens.',
  },
  grace: { name: 'Baker Street Coffee', site: 'baker-street-coffee', logo: shopPhotos['coffee-bar'] },
  nadia: {
    name: 'Studio Haddad',
    site: 'studiohaddad',
    about: 'Painting, glass and paper, and courses for all three.',
  },
  samuel: { name: 'Sloan Street Music', site: 'sloan-street-music', logo: shopPhotos['music-shop'] },
  fiona: {
    name: 'Turn the Page',
    site: 'turnthepage',
    logo: shopPhotos.bookshop,
    about: 'A bookshop with more chairs than it needs.',
  },
  rosa: {
    name: 'Delgado Farm Stand',
    site: 'delgadofarm',
    logo: shopPhotos.grocer,
    about: 'Twelve acres, forty hens and one stand by the road. What is picked in the morning is sold by noon.',
  },
  marcus: {
    name: 'Bell & Byte',
    site: 'bellandbyte',
    about: 'Web sites for small shops, made by people who like small shops.',
  },
}
