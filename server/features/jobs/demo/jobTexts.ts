/*
 * Holds the wording of the demo jobs as plain data, without ids, dates or places for the ordinary
 * ones. The seed in demoJobs walks through jobsByPoster, and the place of a job in its array
 * decides its age, while the place of the poster in the object decides the turn. Theo's special
 * jobs stand apart with fixed ids, so that the seed can give each its own state and the tests can
 * ask for them by id. The tests also search for many of these jobs by their words, so a changed
 * text can change what they find.
 */
import type { Neighbour } from '../../accounts/demoPeople'
import type { jobCategories } from '../categories'

/**
 * Each name has to equal a label among the options of the form, to the letter. The seed turns it
 * into a code by comparing labels, and a name without a match would be stored as an empty code
 * without any complaint. Remote jobs count as near to everybody, whatever zip code their poster
 * has, while the others are found around the poster's own.
 */
type Work = 'Remote' | 'Onsite' | 'Hybrid' | 'Optional'
/**
 * Nothing ties this to the pay: a gig may be paid by the week or by the hour, or name no pay at
 * all, as the guide for the Sunday ride does. The compiler checks each part of a job's kind on its
 * own, not whether the combination makes sense.
 */
type Employment = 'Full-time' | 'Part-time' | 'Gig'
/**
 * Three of these names end in the word Shift and the last one doesn't. They have to be spelled as
 * the options spell them, since the seed finds the code through the label.
 */
type Shift = 'Night Shift' | 'Day Shift' | 'Swing Shift' | 'Flexible'
/**
 * The unit that the numbers after it are meant in, so 46000 with Yearly and 16.5 with Hourly stand
 * as they are and nothing converts them. A test asks for remote jobs paid by the hour and expects
 * the online guitar teacher alone, so a second job with Remote and Hourly would make it fail.
 */
type Rate = 'Hourly' | 'Monthly' | 'Weekly' | 'Yearly'

/**
 * What a job says for itself. Its zip code, company, logo and contact details are missing here
 * because the seed takes them from the poster, so two jobs of one poster share them. What is left
 * out has a plain meaning: no pay leaves the rate and the amounts empty, no text an empty
 * description, no tags an empty list. The same shape serves Theo's special jobs, which add an id
 * to it.
 */
export interface DemoJob {
  /**
   * The seed saves two jobs for Amara by looking for 'Weekend barista' and 'Studio assistant' in
   * this field, and takes a single row for each. Renaming one of them would drop the bookmark
   * without an error, and a second job of the same title would leave open which one is saved.
   * Tests compare whole lists of titles as well, for example after a search for 'barista'.
   */
  title: string
  /**
   * A key of the category table, so a misspelled one is refused by the compiler. The seed uses it
   * twice: for the category_id of the row and for the fee that the poster has paid. The keyword
   * search looks at the category too, so moving a job to another one may change which words find
   * it.
   */
  category: keyof typeof jobCategories
  /**
   * The order of the three is fixed, because the seed takes them apart by position. A test goes
   * through the filters and wants at least one job near Ben for each, so before changing the last
   * job of a sort, look whether another one still covers it.
   */
  kind: [Work, Employment, Shift]
  /** An amount, or two for a range. */
  pay?: [Rate, amount: number, most?: number]
  /**
   * Plain words or HTML; both go through processHtml before they are stored. A job without a text
   * skips that step and gets an empty description.
   */
  about?: string
  /**
   * Words written together, such as LatteArt. The search looks at them as well: 'latte baker'
   * finds the weekend barista because this tag holds the first word, which its title and
   * description don't have. They are stored as a JSON list, and a job without tags still gets an
   * empty one, since reading a row parses the column in any case.
   */
  tags?: string[]
  /** By web site, phone or e-mail. */
  apply: ('web' | 'phone' | 'mail')[]
  /** The company's text is shown in the poster's profile. */
  tellsProfile?: boolean
}

/**
 * The one description with markup, showing paragraphs, an empty line, a bulleted list and a link
 * on the job's page; the other texts are plain sentences. The line breaks between the blocks
 * belong to the string and reach processHtml with it. It has to stand above jobsByPoster, which
 * reads it as soon as the module is loaded; further down, the constant would not be set yet and
 * loading would fail.
 */
const roastery = `<div>Two mornings a week behind the bar of a small roastery. You open at seven, pull shots until noon and know most guests by name.</div>
<div><br></div>
<div>What the day is like:</div>
<div><ul><li>unlock, heat the machine and taste the first shot</li><li>serve the commuters, who are always late</li><li>bake off the croissants and try not to eat them</li><li>clean the grinder and leave the bar as you want to find it</li></ul></div>
<div>We show you everything about milk. What we can’t show is how to be kind before eight o’clock, so bring that along. Free coffee, a share of the tips and one Saturday off in every three. More at <a href="https://baker-street-coffee.example/team" target="_blank">baker-street-coffee.example/team</a></div>`

/** The jobs of each poster, the newest first. */
export const jobsByPoster: { [Poster in Neighbour]?: DemoJob[] } = {
  grace: [
    {
      title: 'Weekend barista',
      category: 'food',
      kind: ['Onsite', 'Part-time', 'Day Shift'],
      pay: ['Hourly', 19.5],
      about: roastery,
      tags: ['Espresso', 'LatteArt', 'Opening'],
      apply: ['web', 'phone', 'mail'],
    },
    {
      title: 'Evening cleaner for the coffee bar',
      category: 'home',
      kind: ['Onsite', 'Part-time', 'Night Shift'],
      pay: ['Hourly', 18],
      about: 'One hour after closing, five days a week. The music is yours to choose.',
      apply: ['phone'],
    },
    {
      title: 'Pastry delivery by cargo bike',
      category: 'delivery',
      kind: ['Onsite', 'Gig', 'Day Shift'],
      pay: ['Weekly', 120],
      tags: ['Bike', 'EarlyBird'],
      apply: ['phone', 'mail'],
    },
  ],
  lucia: [
    {
      title: 'Baker for the night shift',
      category: 'food',
      kind: ['Onsite', 'Full-time', 'Night Shift'],
      pay: ['Hourly', 22, 27],
      about: 'From two until ten. You shape, score and bake what the town has for breakfast.',
      tags: ['Sourdough', 'Pastry'],
      apply: ['web', 'mail'],
    },
    {
      title: 'Cake decorator',
      category: 'food',
      kind: ['Onsite', 'Part-time', 'Flexible'],
      pay: ['Hourly', 24],
      about: 'Weddings in summer, birthdays all year. Show us three cakes that you are proud of.',
      tags: ['Fondant', 'Piping'],
      apply: ['mail'],
    },
    {
      title: 'Counter help on Saturdays',
      category: 'retail',
      kind: ['Onsite', 'Part-time', 'Day Shift'],
      pay: ['Hourly', 17],
      apply: ['web', 'phone'],
    },
  ],
  oliver: [
    {
      title: 'Bike mechanic',
      category: 'crafts',
      kind: ['Onsite', 'Full-time', 'Day Shift'],
      pay: ['Yearly', 46000, 54000],
      about:
        'You true wheels by ear and explain a repair without frightening anybody. Your own stand, your own tools if you like.',
      tags: ['Wheels', 'Brakes', 'Ebikes'],
      apply: ['web', 'phone', 'mail'],
    },
    {
      title: 'Summer help in the workshop',
      category: 'crafts',
      kind: ['Onsite', 'Part-time', 'Flexible'],
      pay: ['Hourly', 16.5],
      about: 'For somebody who wants to learn it. You start with flat tires and end with gears.',
      apply: ['phone'],
    },
    {
      title: 'Guide for the Sunday ride',
      category: 'arts',
      kind: ['Onsite', 'Gig', 'Day Shift'],
      about: 'Twenty miles, twelve people and a stop for cake. We pay in parts and cake.',
      apply: ['mail'],
    },
    {
      title: 'Photographer for our web shop',
      category: 'arts',
      kind: ['Hybrid', 'Gig', 'Flexible'],
      pay: ['Weekly', 300],
      tags: ['Photography', 'Retouching'],
      apply: ['web'],
    },
  ],
  ingrid: [
    {
      title: 'Gardener for spring and summer',
      category: 'garden',
      kind: ['Onsite', 'Full-time', 'Day Shift'],
      pay: ['Monthly', 3400],
      about: 'Potting, watering and carrying. You are outside in all weathers, and the tea is hot.',
      tags: ['Plants', 'Outdoors'],
      apply: ['web', 'phone'],
    },
    {
      title: 'Plant sitter over the holidays',
      category: 'garden',
      kind: ['Onsite', 'Gig', 'Flexible'],
      pay: ['Weekly', 90],
      apply: ['phone', 'mail'],
    },
    {
      title: 'Writer for our planting calendar',
      category: 'arts',
      kind: ['Remote', 'Gig', 'Flexible'],
      pay: ['Monthly', 250],
      about: 'Twelve pages a year, one for each month. Jokes about slugs are welcome.',
      tags: ['Writing'],
      apply: ['mail'],
    },
  ],
  marta: [
    {
      title: 'Furniture restorer',
      category: 'crafts',
      kind: ['Onsite', 'Full-time', 'Day Shift'],
      pay: ['Hourly', 25, 32],
      about: 'Glue, clamps and patience. You see what a chair was, and what it can be again.',
      tags: ['Woodwork', 'Upholstery', 'Veneer'],
      apply: ['web', 'mail'],
    },
    {
      title: 'Driver with a strong back',
      category: 'delivery',
      kind: ['Onsite', 'Part-time', 'Day Shift'],
      pay: ['Hourly', 21],
      about: 'Our van, our straps, never a piano.',
      tags: ['DriversLicense'],
      apply: ['phone'],
    },
    {
      title: 'Shop assistant, afternoons',
      category: 'retail',
      kind: ['Onsite', 'Part-time', 'Swing Shift'],
      pay: ['Hourly', 17.25],
      apply: ['web'],
    },
  ],
  priya: [
    {
      title: 'Seamstress for alterations',
      category: 'crafts',
      kind: ['Optional', 'Part-time', 'Flexible'],
      pay: ['Hourly', 23],
      about: 'Hems, zips and the odd wedding dress. At our table or at yours.',
      tags: ['Sewing'],
      apply: ['phone', 'mail'],
    },
    {
      title: 'Stylist for the shop window',
      category: 'retail',
      kind: ['Onsite', 'Gig', 'Flexible'],
      pay: ['Monthly', 200],
      apply: ['web', 'phone', 'mail'],
    },
  ],
  jonas: [
    {
      title: 'Repair technician for audio gear',
      category: 'technology',
      kind: ['Onsite', 'Full-time', 'Day Shift'],
      pay: ['Yearly', 52000],
      about:
        'Amplifiers, record players and the one radio that everybody’s grandfather had. You read circuit plans like others read menus.',
      tags: ['Soldering', 'Electronics'],
      apply: ['web', 'mail'],
    },
    {
      title: 'Sound engineer for the summer concerts',
      category: 'arts',
      kind: ['Onsite', 'Gig', 'Swing Shift'],
      pay: ['Weekly', 450, 600],
      tags: ['LiveSound'],
      apply: ['web', 'phone'],
    },
    {
      title: 'Help with digitising home movies',
      category: 'technology',
      kind: ['Hybrid', 'Part-time', 'Flexible'],
      pay: ['Hourly', 18],
      about: 'Weddings, first steps and a surprising number of cats.',
      apply: ['mail'],
    },
  ],
  nadia: [
    {
      title: 'Teacher for watercolour evenings',
      category: 'teaching',
      kind: ['Onsite', 'Part-time', 'Swing Shift'],
      pay: ['Hourly', 38],
      about: 'Eight adults, two hours, no fear of the white page.',
      tags: ['Painting', 'Teaching'],
      apply: ['web', 'mail'],
    },
    {
      title: 'Studio assistant',
      category: 'arts',
      kind: ['Hybrid', 'Part-time', 'Day Shift'],
      pay: ['Monthly', 1500, 1900],
      apply: ['web', 'phone', 'mail'],
    },
    {
      title: 'Model for drawing classes',
      category: 'arts',
      kind: ['Onsite', 'Gig', 'Swing Shift'],
      pay: ['Hourly', 30],
      about: 'You sit still, we do the rest. Clothed, warm and with breaks.',
      apply: ['phone'],
    },
  ],
  samuel: [
    {
      title: 'Piano teacher for beginners',
      category: 'teaching',
      kind: ['Onsite', 'Part-time', 'Swing Shift'],
      pay: ['Hourly', 35, 45],
      about: 'Ages six to seventy-six. A good piano, and a patient neighbour behind the wall.',
      tags: ['Piano', 'Children'],
      apply: ['web', 'phone'],
    },
    {
      title: 'Guitar teacher, online',
      category: 'teaching',
      kind: ['Remote', 'Part-time', 'Flexible'],
      pay: ['Hourly', 32],
      tags: ['Guitar'],
      apply: ['web'],
    },
  ],
  fiona: [
    {
      title: 'Bookseller',
      category: 'retail',
      kind: ['Onsite', 'Full-time', 'Day Shift'],
      pay: ['Yearly', 38000, 42000],
      about: 'You have read half of the shop and have an opinion about the other half.',
      tags: ['Books', 'Customers'],
      apply: ['web', 'phone', 'mail'],
      tellsProfile: true,
    },
    {
      title: 'Reader for the children’s hour',
      category: 'children',
      kind: ['Onsite', 'Gig', 'Day Shift'],
      about: 'Wednesdays at four. All the voices, please.',
      apply: ['mail'],
    },
  ],
  rosa: [
    {
      title: 'Farm hand',
      category: 'garden',
      kind: ['Onsite', 'Full-time', 'Day Shift'],
      pay: ['Weekly', 780],
      about: 'From six to two, with a long breakfast. You leave with mud on your boots and a bag of whatever is ripe.',
      tags: ['Harvest', 'Tractor'],
      apply: ['phone'],
    },
    {
      title: 'Market stall, Saturdays',
      category: 'retail',
      kind: ['Onsite', 'Part-time', 'Day Shift'],
      pay: ['Hourly', 18],
      apply: ['web', 'phone'],
    },
    {
      title: 'Night watch in the lambing season',
      category: 'garden',
      kind: ['Onsite', 'Gig', 'Night Shift'],
      pay: ['Weekly', 500],
      about: 'Four weeks, one heater and about thirty lambs.',
      apply: ['phone', 'mail'],
    },
  ],
  henry: [
    {
      title: 'Somebody to mow the lawn',
      category: 'garden',
      kind: ['Onsite', 'Gig', 'Flexible'],
      pay: ['Monthly', 80],
      about: 'Every second week. The mower starts at the third pull.',
      apply: ['phone'],
    },
    {
      title: 'Computer help for a patient beginner',
      category: 'technology',
      kind: ['Onsite', 'Gig', 'Day Shift'],
      pay: ['Hourly', 25],
      apply: ['phone'],
    },
  ],
  hannah: [
    {
      title: 'Babysitter for two, Thursdays',
      category: 'children',
      kind: ['Onsite', 'Part-time', 'Swing Shift'],
      pay: ['Hourly', 20],
      about: 'Mia is five and Leo is seven. They go to bed at eight and fall asleep at nine.',
      tags: ['FirstAid'],
      apply: ['phone', 'mail'],
    },
    {
      title: 'Maths tutor for seventh grade',
      category: 'teaching',
      kind: ['Optional', 'Part-time', 'Flexible'],
      pay: ['Hourly', 28],
      tags: ['Maths'],
      apply: ['mail'],
    },
  ],
  walter: [
    {
      title: 'Companion for my mother, mornings',
      category: 'care',
      kind: ['Onsite', 'Part-time', 'Day Shift'],
      pay: ['Hourly', 22],
      about: 'She is ninety, plays cards for money and wins.',
      apply: ['phone'],
    },
    {
      title: 'Car detailing for six old cars',
      category: 'crafts',
      kind: ['Onsite', 'Gig', 'Flexible'],
      pay: ['Weekly', 250],
      apply: ['phone', 'mail'],
    },
  ],
  eli: [
    {
      title: 'Drummer for a wedding band',
      category: 'arts',
      kind: ['Onsite', 'Gig', 'Night Shift'],
      about: 'Nine weddings until October. You know the songs already, whether you like them or not.',
      tags: ['Drums', 'Weekends'],
      apply: ['mail'],
    },
  ],
  devon: [
    {
      title: 'Dog walker, twice a day',
      category: 'home',
      kind: ['Onsite', 'Part-time', 'Flexible'],
      pay: ['Weekly', 140],
      about: 'Biscuit is old and slow. It is the best paid standing around in town.',
      apply: ['phone'],
    },
    {
      title: 'Night nurse, four nights a week',
      category: 'care',
      kind: ['Onsite', 'Full-time', 'Night Shift'],
      pay: ['Monthly', 5200, 6100],
      tags: ['Nursing', 'RN'],
      apply: ['web', 'mail'],
    },
  ],
  marcus: [
    {
      title: 'Web designer for small shops',
      category: 'technology',
      kind: ['Remote', 'Full-time', 'Flexible'],
      pay: ['Yearly', 68000, 82000],
      about: 'You work from wherever you are. We meet on Mondays, on a screen, with coffee.',
      tags: ['Design', 'Accessibility'],
      apply: ['web', 'mail'],
    },
    {
      title: 'Bookkeeper, a day a week',
      category: 'office',
      kind: ['Remote', 'Part-time', 'Flexible'],
      pay: ['Monthly', 900],
      apply: ['mail'],
    },
    {
      title: 'Caretaker for our office in Cambridge',
      category: 'home',
      kind: ['Onsite', 'Part-time', 'Day Shift'],
      pay: ['Monthly', 1400],
      apply: ['phone'],
    },
  ],
  theo: [
    {
      title: 'Potter for the second wheel',
      category: 'crafts',
      kind: ['Onsite', 'Part-time', 'Day Shift'],
      pay: ['Hourly', 26],
      about: 'You throw forty bowls in a morning, and the fortieth looks like the first.',
      tags: ['Throwing', 'Glazing'],
      apply: ['web', 'phone', 'mail'],
    },
  ],
}

/** Those of Theo that others don't see, or not yet. */
export const theosJobs = {
  pending: {
    id: '60901',
    title: 'Kiln assistant',
    category: 'crafts',
    kind: ['Onsite', 'Part-time', 'Night Shift'],
    pay: ['Hourly', 21],
    apply: ['mail'],
  },
  rejected: {
    id: '60902',
    title: 'Somebody who does it all for free',
    category: 'crafts',
    kind: ['Onsite', 'Full-time', 'Flexible'],
    apply: ['phone'],
  },
  scheduled: {
    id: '60903',
    title: 'Packer for the holiday orders',
    category: 'delivery',
    kind: ['Onsite', 'Gig', 'Swing Shift'],
    pay: ['Hourly', 18, 20],
    about: 'Paper, straw and a steady hand.',
    tags: ['Packing'],
    apply: ['web', 'mail'],
  },
  forMakers: {
    id: '60904',
    title: 'Partner for a shared studio day',
    category: 'arts',
    kind: ['Onsite', 'Gig', 'Flexible'],
    about: 'One day a month, both wheels and the big kiln. For makers from our community.',
    apply: ['mail'],
  },
} satisfies Record<string, DemoJob & { id: string }>
