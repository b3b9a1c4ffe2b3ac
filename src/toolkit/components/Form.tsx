import type { ReactNode } from 'react'

export interface FormProps {
  /** The account whose password changes here, where no field names it. */
  account?: string
  children: ReactNode
}

/** Fields that are sent together. Phones know it without being told. */
export const Form = ({ children }: FormProps) => children
