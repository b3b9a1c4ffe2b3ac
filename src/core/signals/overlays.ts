import type { ReactNode } from 'react'
import { ListenerNames } from './channels'
import { emit } from './eventBus'

export interface ToastOptions {
  text: string
  type?: 'success' | 'warning' | 'danger'
  /** In milliseconds. */
  duration?: number
  position?: 'top' | 'bottom'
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
    [ListenerNames.MyPopUpListener.POP_ALERT]: AlertContent
  }
}

/** Short messages above every screen. */
export class Toast {
  static show(options: ToastOptions): void {
    // An outcome that nobody needs to hear of has an empty message.
    if (options.text) emit(ListenerNames.TOAST.SHOW_TOAST, options)
  }
}

export const toast = (text: string, options: Omit<ToastOptions, 'text'> = {}) => Toast.show({ text, ...options })

/** The full-screen loading indicator. Calls aren't counted: the first `load(false)` hides it. */
export class MyLoaderClass {
  static load(show: boolean): void {
    emit(show ? ListenerNames.MyLoaderListener.OPEN_LOADER : ListenerNames.MyLoaderListener.CLOSE_LOADER)
  }
}

/** The alert dialog above every screen and overlay. */
export class MyPopUpClass {
  static alert(title: string, text: ReactNode, button: AlertButton[], cancel = false): void {
    emit(ListenerNames.MyPopUpListener.POP_ALERT, { title, text, button, cancel })
  }
}
