import { RootNavigation } from '@/navigation/RootNavigation'

/** Leads to the first step, and keeps the draft. An edit has begun with another, and gets this one on top. */
export const backToCategories = (isEdit: boolean) =>
  RootNavigation.navigate('addDetail1', isEdit ? { isStep: true } : undefined)
