import type { ReactNode } from 'react'
import { alert } from './overlays'

/** Asks in the alert dialog, and resolves with whether the first of the two buttons was pressed. */
export const askToConfirm = (title: string, text: ReactNode, [yes, no] = ['Confirm', 'Cancel']) =>
  new Promise<boolean>((resolve) =>
    alert(title, text, [
      { text: yes, onClick: () => resolve(true) },
      { text: no, onClick: () => resolve(false), isWayOut: true },
    ]),
  )
