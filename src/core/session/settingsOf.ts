import { createSelector } from '@reduxjs/toolkit'
import type { AppState } from '../store/state'
import { readSettings } from './rules'

/** The server's settings, or null until they have been loaded. Screens have them from `useSettings`. */
export const settingsOf = createSelector(
  [(state: AppState) => state.settings.settings],
  (sent) => sent && readSettings(sent),
)
