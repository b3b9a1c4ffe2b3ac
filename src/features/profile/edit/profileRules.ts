import { mayBeNamed } from '@/features/accounts/rules'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { validateNameReturnTOF } from '@/toolkit/rules/validators'

/** A name from elsewhere may have accents or digits. It stays as it is, until it is changed. */
export const profileRules = (
  { name }: { name: string },
  stored: { first_name: string; email: string },
): FieldRule<'name'>[] => [
  [name.trim() !== '', 'Name cannot be empty.', 'name'],
  [name === stored.first_name || validateNameReturnTOF(name), 'Only Alphabets are allowed in name.', 'name'],
  [mayBeNamed(name, stored.email), 'Vicinora is not allowed in profile name.', 'name'],
]
