import type { IconName } from '@/toolkit/theme/icons'

/** The parts of the settings page, by their titles, and what the form's own buttons for them say. */
export const settingsTabs = [
  { value: 'Host', action: 'Host', icon: 'user-plus' },
  { value: 'RSVPs', action: 'RSVPs', icon: 'users' },
  { value: 'Questionnaire', action: 'Add Questionnaire', icon: 'help-circle' },
  { value: 'Display + Privacy', action: 'Display + Privacy', icon: 'shield-lock' },
  { value: 'Cost', action: 'Cost', icon: 'coin' },
  { value: 'Ticket link', action: 'Ticket Link', icon: 'ticket' },
  { value: 'Add Performers', action: 'Add Performers', icon: 'microphone' },
] as const satisfies readonly { value: string; action: string; icon: IconName }[]

export type SettingsTab = (typeof settingsTabs)[number]['value']
