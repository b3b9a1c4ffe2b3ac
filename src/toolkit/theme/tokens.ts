import { Dimensions, PixelRatio, Platform, type ViewStyle } from 'react-native'

/** Colours by meaning. Only the first group is legible as text. */
export const colors = {
  // text and icons
  text: '#121212',
  secondary: '#535353',
  placeholder: '#707070',
  action: '#006AF7',
  good: '#007A49',
  error: '#CC0000',
  white: '#FFFFFF',
  // grounds
  surface: '#FFFFFF',
  page: '#F3F4F7',
  chosen: '#E3F2FD',
  warning: '#FFF6E0',
  skeleton: '#E9EBEF',
  /** The page's grey on a white surface, and a shade darker on the page. */
  wash: 'rgba(18, 33, 77, 0.05)',
  priceChip: 'rgba(18, 18, 18, 0.82)',
  backdrop: 'rgba(0, 0, 0, 0.5)',
  // lines and marks
  hairline: '#EBEBEB',
  border: '#999999',
  idle: '#C0BBBB',
  star: '#FFBB33',
  starEmpty: '#DADCE0',
  premium: '#FA8232',
} as const

export type Color = keyof typeof colors

/** Distances and gaps, in points. Text starts 16 from the edge, cards stand 10 from it and 10 apart. */
export type Space = 0 | 2 | 4 | 6 | 8 | 10 | 12 | 16 | 24 | 32 | 48

export const radii = { field: 8, card: 10, sheet: 24, full: 999 } as const
export type Radius = keyof typeof radii

/** Text starts this far from the edge; fixed bars and headers keep the same line. */
export const edge = 16

/** The smallest touch area. */
export const touchSize = 44

export const fonts = {
  regular: 'OpenSans-Regular',
  semiBold: 'OpenSans-SemiBold',
  bold: 'OpenSans-Bold',
} as const

/** Phones can draw letters more than three times as large. Where the room is fixed, more than this would leave nothing legible. */
export const largestInRow = 1.35

const type = (fontSize: number, lineHeight: number, weight: keyof typeof fonts) => ({
  fontSize,
  /** Android enlarges lines less than letters, and would cut the tails of those. So the font decides there how high a line is. */
  get lineHeight() {
    return Platform.OS === 'android' && PixelRatio.getFontScale() > 1 ? undefined : lineHeight
  },
  fontFamily: fonts[weight],
})

export const textVariants = {
  /** Event titles, the main price. */
  display: type(24, 32, 'bold'),
  /** Header bars, product titles. */
  header: type(20, 28, 'bold'),
  heading: type(16, 24, 'bold'),
  /** What people write in a post. */
  post: type(17, 24, 'regular'),
  /** Row titles, links, chosen chips. */
  title: type(14, 20, 'semiBold'),
  body: type(14, 20, 'regular'),
  /** Secondary lines. */
  note: type(12, 16, 'regular'),
  /** Tab labels, counts. */
  label: type(11, 16, 'bold'),
} as const

export type TextVariant = keyof typeof textVariants

export const shadows = {
  card: { boxShadow: '0 1px 3px rgba(0, 0, 0, 0.08)' },
  dialog: { boxShadow: '0 8px 32px rgba(0, 0, 0, 0.18)' },
} satisfies Record<string, ViewStyle>

export const pressedOpacity = 0.7

/** For text inputs, whose box shows the focus instead. */
export const noOutline = { outlineStyle: 'solid', outlineWidth: 0 } satisfies ViewStyle

/** Of the cursor, and of what is selected. Android lays that colour under the letters as it is, and others a lighter one. */
export const cursorColors =
  Platform.OS === 'android'
    ? { cursorColor: colors.action, selectionHandleColor: colors.action, selectionColor: 'rgba(0, 106, 247, 0.3)' }
    : { selectionColor: colors.action }

/** The window's size now. Inside the browser's phone frame it is the frame's. */
export const AppDimensions = {
  get width() {
    return Dimensions.get('window').width
  },
  get height() {
    return Dimensions.get('window').height
  },
}
