import type { Ref } from 'react'
import type { TextVariant } from '@/toolkit/theme/tokens'
import type { ControlProps } from '../fields/Field'

export const formats = ['bold', 'italic', 'underline', 'unorderedList', 'orderedList'] as const

export type Format = (typeof formats)[number]

export interface EditorHandle {
  /** Switches a format on or off, for what is selected or is typed next. */
  toggle: (format: Format) => void
}

export interface EditorProps {
  /** Both are as `editorHtml` writes them. */
  value: string
  onChange: (html: string) => void
  label: string
  placeholder: string
  variant: TextVariant
  /** Without it, no key or shortcut formats the text either. */
  canFormat: boolean
  /** Tells the formats at the cursor. */
  onFormats: (active: Format[]) => void
  onFocusChange: (isFocused: boolean) => void
  autoFocus?: boolean
  control?: ControlProps
  ref: Ref<EditorHandle>
}
