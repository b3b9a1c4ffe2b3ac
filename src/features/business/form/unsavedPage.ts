import { createSelector } from '@reduxjs/toolkit'
import type { AppState } from '@/core/store/state'
import { linkFields } from '@/features/people/rules/socialLinks'
import type { PublicPagePreview } from '@/features/stores/types'

import { emptyBusiness } from './businessDraftSlice'

/** What the open form would show on the user's store page, saved or not. */
export const unsavedPage = createSelector(
  (state: AppState) => state.ListBussiness,
  (draft): PublicPagePreview | null =>
    draft !== emptyBusiness
      ? {
          about_store: draft.AboutStore,
          contact_email: draft.Email,
          phone_no: draft.PhoneNo,
          whatsapp_number: draft.whatsapp_number,
          fb_messanger: draft.fb_messanger,
          social_media: linkFields('seller', draft.links),
        }
      : null,
)
