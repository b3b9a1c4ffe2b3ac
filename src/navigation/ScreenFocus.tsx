import type { ReactNode } from 'react'

export interface ScreenFocusProps {
  isShown: boolean
  children: ReactNode
}

/** Gives a screen the focus when it is shown. On phones, the system's own stack moves the screen reader. */
export const ScreenFocus = ({ children }: ScreenFocusProps) => children
