import type { ReactNode } from 'react'

export interface FormProps {
  /** The account whose password is being changed, if no field shows it. */
  account?: string
  children: ReactNode
}

/** Groups fields for a browser. Phones need no such element. */
export const Form = ({ children }: FormProps) => children
