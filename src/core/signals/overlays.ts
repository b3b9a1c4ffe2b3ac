import type { ReactNode } from 'react'
import { ListenerNames } from './channels'
import { emit } from './eventBus'

export interface ToastOptions {
  text: string
  type?: 'success' | 'warning' | 'danger'
  /** In milliseconds. */
  duration?: number
  position?: 'top' | 'bottom'
  /** Also speaks of the screen that opens next, as every success does. */
  goesAlong?: boolean
  buttonText?: string
  /** Called with "user" if the toast's button was pressed, otherwise with "timeout". */
  onClose?: (reason: 'user' | 'timeout') => void
}

export interface AlertButton {
  text: string
  onClick?: () => void
  /**
   * Counts as pressed when the alert goes without a choice: by Back, by its cross, by a tap outside or because another takes
   * its place. Mark one wherever something waits for the answer.
   */
  isWayOut?: boolean
}

export interface AlertContent {
  title: string
  text: ReactNode
  button: AlertButton[]
  /** Adds a close button, and lets a tap outside close the dialog. */
  cancel?: boolean
}

declare module './channels' {
  interface Payloads {
    [ListenerNames.TOAST.SHOW_TOAST]: ToastOptions
    [ListenerNames.ALERT.POP_ALERT]: AlertContent
  }
}

/** A short message above every screen: `toast('Saved.', { type: 'success' })`, or one that is kept for several places. */
export function toast(message: string | ToastOptions, options?: Omit<ToastOptions, 'text'>): void {
  const shown = typeof message === 'string' ? { text: message, ...options } : message
  // An outcome that nobody needs to hear of has an empty message.
  if (shown.text) emit(ListenerNames.TOAST.SHOW_TOAST, shown)
}

/** The alert dialog above every screen and overlay. Code that waits for a yes or no uses `askToConfirm`. */
export function alert(title: string, text: ReactNode, button: AlertButton[] = [{ text: 'OK' }], cancel = false): void {
  emit(ListenerNames.ALERT.POP_ALERT, { title, text, button, cancel })
}
