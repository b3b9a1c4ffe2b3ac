import { Text } from '../text/Text'
import { AppImage, type PictureSource } from './AppImage'

const tints = [
  ['#E3F2FD', '#0B4A9E'],
  ['#FFF6E0', '#7A4F00'],
  ['#DFF2EE', '#0B5A4A'],
  ['#EDE8F7', '#54398F'],
  ['#FDEBE0', '#8A3B12'],
  ['#FBE7EB', '#96264A'],
] as const

/** The same person has the same colours everywhere. */
function tintOf(name: string) {
  let sum = 0
  for (const letter of name) sum += letter.codePointAt(0) ?? 0
  return tints[sum % tints.length] ?? tints[0]
}

interface Props {
  source?: PictureSource
  name?: string | null
  /** 72 in a store, 60 in the drawer, 40 on cards, 28 in a chat, 20 in a line of text. */
  size?: number
}

/** A person's picture, or the first letter of the name where there is none. Screen readers skip it: say the name beside it. */
export function Avatar({ source, name, size = 40 }: Props) {
  const person = name?.trim() ?? ''
  const [ground, ink] = tintOf(person)
  const fontSize = Math.max(11, size * 0.35)
  return (
    <AppImage
      source={source}
      fallback={
        <Text aria-hidden variant="title" weight="bold" style={{ color: ink, fontSize, lineHeight: fontSize * 1.3 }}>
          {[...person][0]?.toUpperCase()}
        </Text>
      }
      style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: ground }}
    />
  )
}
