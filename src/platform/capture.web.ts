import html2canvas from 'html2canvas'
import type { RefObject } from 'react'
import type { ViewInstance } from 'react-native'

/** Of the picture for each point of the page: on a computer, one would leave the text coarse. */
const dots = 3

/** What a view shows now, as a data URL. */
export async function capture(
  view: RefObject<ViewInstance | null>,
  format: 'jpg' | 'png',
  quality: number,
): Promise<string> {
  if (!view.current) throw new Error('There is nothing to capture.')
  const canvas = await html2canvas(view.current as unknown as HTMLElement, { scale: dots, logging: false })
  return canvas.toDataURL(format === 'jpg' ? 'image/jpeg' : 'image/png', quality)
}
