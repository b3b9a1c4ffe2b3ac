import { readPerson } from '@/features/people/readPerson'
import { givenText } from '@/toolkit/rules/presence'
import type { EventHost, Host, Performer, PerformerRecord } from './types'

export const readHost = (sent: Partial<EventHost>): Host => ({
  ...readPerson({ ...sent, user_id: sent.id }),
  email: sent.email,
})

export const readPerformer = (sent: Partial<PerformerRecord>): Performer => ({
  ...readPerson({ ...sent, first_name: sent.participate_name || '-' }),
  note: givenText(sent.accept_note),
  isInvited: String(sent.is_accepted) === '0',
})
