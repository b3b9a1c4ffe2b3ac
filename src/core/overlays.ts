import type { ReactNode } from 'react'

import { ListenerNames } from './channels'
import { emit } from './eventBus'

export interface ToastOptions {
  text: string
  type?: 'success' | 'warning' | 'danger'
  /** Milliseconds on screen. */
  duration?: number
  position?: 'top' | 'bottom'
  buttonText?: string
  /** Told "user" when the toast's button was pressed, "timeout" when it closed by itself. */
  onClose?: (reason: 'user' | 'timeout') => void
}

export interface AlertButton {
  text: string
  onClick?: () => void
}

export interface AlertContent {
  title: string
  text: ReactNode
  button: AlertButton[]
  /** Also closes by its cross and by a tap beside it. */
  cancel?: boolean
}

/** Short notices over whatever is shown. */
export class Toast {
  static show(options: ToastOptions): void {
    emit(ListenerNames.TOAST.SHOW_TOAST, options)
  }
}

export const toast = (text: string, options: Omit<ToastOptions, 'text'> = {}) => Toast.show({ text, ...options })

/** The full-screen busy sign. It keeps no count: one close hides it. */
export class MyLoaderClass {
  static load(show: boolean): void {
    emit(show ? ListenerNames.MyLoaderListner.OPEN_LOADER : ListenerNames.MyLoaderListner.CLOSE_LOADER)
  }
}

/** The app's alert dialog, above every screen. */
export class MyPopUpClass {
  static alert(title: string, text: ReactNode, button: AlertButton[], cancel = false): void {
    emit(ListenerNames.MyPopUpListner.POP_ALERT, { title, text, button, cancel } satisfies AlertContent)
  }
}

/** The same dialog for content that is itself shown in a modal. */
export class ModalPopUpClass {
  static alert(title: string, text: ReactNode, button: AlertButton[], cancel = false): void {
    emit(ListenerNames.ModalPopUpListner.MODAL_POP_ALERT, { title, text, button, cancel } satisfies AlertContent)
  }
}
