import { createSelector } from '@reduxjs/toolkit'
import { settingsOf } from '@/core/session/settingsOf'
import { shoppingZip } from '@/core/session/shoppingPlace'
import type { AppState } from '@/core/store/state'
import { countedChoices } from './rules/countedChoices'

/** The listing as it would be saved now. */
export const countedDraft = createSelector(
  [(state: AppState) => state.addProduct, settingsOf, shoppingZip],
  countedChoices,
)
