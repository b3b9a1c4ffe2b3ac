import type { RefObject } from 'react'
import type { ViewInstance } from 'react-native'
import { captureRef } from 'react-native-view-shot'

/**
 * What a view shows now, as a picture. The view needs `collapsable={false}`: otherwise phones put what lies in it beside it,
 * and the picture lacks that.
 */
export const capture = (
  view: RefObject<ViewInstance | null>,
  format: 'jpg' | 'png',
  quality: number,
): Promise<string> => captureRef(view, { format, quality })
